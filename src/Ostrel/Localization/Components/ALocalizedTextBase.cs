using Engine;

namespace Ostrel;

/// <summary>Shows something in the current language. While it is disabled it hears of no change; enabling it catches
/// up.</summary>
public abstract class ALocalizedComponent : Component
{
    protected override void OnEnabled()
    {
        LocalizationController.OnLocalizationUpdateEvent += OnLocalizationUpdate;
        OnLocalizationUpdate();
    }

    protected override void OnDisabled() => LocalizationController.OnLocalizationUpdateEvent -= OnLocalizationUpdate;

    protected abstract void OnLocalizationUpdate();
}

/// <summary>
/// Fills a label with a text that may have parameters. The fallback shows when the current language lacks the key;
/// without either, the label keeps its text.
/// </summary>
public abstract class ALocalizedTextBase : ALocalizedComponent
{
    /// <summary>The label to fill; the one on the same object when it is not set.</summary>
    public Label? _text;

    public string? localizationKey;
    public string? fallbackValue;
    public string[] parameters = [];

    private Label? Text => _text ??= Object.Get<Label>();

    public virtual void SetLocalizationKey(string key)
    {
        localizationKey = key;
        OnLocalizationUpdate();
    }

    /// <summary>Keeps the parameters.</summary>
    public virtual void SetLocalizationKey(string key, string? fallback)
    {
        fallbackValue = fallback;
        SetLocalizationKey(key);
    }

    public virtual void SetLocalizationKey(string key, string? fallback, params string[] values)
    {
        parameters = values;
        SetLocalizationKey(key, fallback);
    }

    /// <param name="values">What to put in place of {0}, {1} and so on.</param>
    /// <param name="alsoFetchLocalization">False fills the text that the label shows now; an error when that has more
    /// placeholders than there are values.</param>
    public virtual void UpdateParameters(IEnumerable<string> values, bool alsoFetchLocalization)
    {
        parameters = values.ToArray();
        if (alsoFetchLocalization)
        {
            OnLocalizationUpdate();
        }
        else if (Text is { } label)
        {
            UpdateComponentText(string.Format(label.Text, parameters));
        }
    }

    public virtual string? GetLocalizedValue() =>
        LocalizationController.Get(localizationKey, fallbackValue, parameters);

    protected override void OnLocalizationUpdate()
    {
        if (GetLocalizedValue() is { } text)
        {
            UpdateComponentText(text);
        }
    }

    protected virtual void UpdateComponentText(string text)
    {
        if (Text is { } label)
        {
            label.Text = text;
        }
    }
}

public sealed class LocalizedText : ALocalizedTextBase
{
    /// <summary>Lets a label show the text of a key in the player's language.</summary>
    public static void Tie(Label label, string key)
    {
        if (key.Length > 0 && LocalizationController.FallbackLanguageDictionary?.TryGetValue(key, out _) == false)
        {
            Game.Log.Error($"There is no text \"{key}\", so the player reads the key", context: label);
        }
        label.Object.Add<LocalizedText>(text => text.localizationKey = text.fallbackValue = key);
    }
}

public sealed class LocalizedRichLabel : ALocalizedTextBase;

/// <summary>A text by its key: in the current language, else the key itself; English is not asked.</summary>
public sealed record LocalizedString
{
    public string localizationKey = "";

    public static implicit operator string(LocalizedString value) =>
        LocalizationController.Get(value.localizationKey, value.localizationKey)!;

    public override string ToString() => this;
}

/// <summary>Shows the picture of the current language, else the English one, else the fallback, else the first
/// one.</summary>
public sealed class LocalizedImage : ALocalizedComponent
{
    /// <summary>The image to fill; the one on the same object when it is not set.</summary>
    public Image? _image;

    public Sprite? fallbackSprite;
    public List<LocalizedSprite> sprites = [];

    public sealed record LocalizedSprite(Language language, Sprite? sprite);

    internal static Sprite? Choose(List<LocalizedSprite> sprites, Sprite? fallback)
    {
        var found = sprites.Find(entry => entry.language == LocalizationController.currentLanguage)
            ?? sprites.Find(entry => entry.language == Language.English);
        return found is not null ? found.sprite : fallback ?? sprites.FirstOrDefault()?.sprite;
    }

    protected override void OnLocalizationUpdate()
    {
        if ((_image ??= Object.Get<Image>()) is { } image)
        {
            image.Sprite = Choose(sprites, fallbackSprite);
        }
    }
}
