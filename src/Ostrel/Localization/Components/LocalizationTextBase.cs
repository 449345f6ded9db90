using Engine;

namespace Ostrel;

/// <summary>Shows something in the current language, and follows it from the first frame on even while it is
/// hidden.</summary>
public abstract class LocalizationComponent : Component
{
    protected override void OnStarted()
    {
        LocalizationController.OnLocalizationUpdateEvent += OnLocalizationUpdate;
        OnLocalizationUpdate();
    }

    protected override void OnEnabled() => OnLocalizationUpdate();

    protected override void OnDestroyed() => LocalizationController.OnLocalizationUpdateEvent -= OnLocalizationUpdate;

    protected abstract void OnLocalizationUpdate();
}

/// <summary>Fills the label on its object. When no language has the key, the label keeps its text.</summary>
public abstract class LocalizationTextBase : LocalizationComponent
{
    public LocalizationString LocalizedString = new();

    public virtual string GetLocalizedValue() => LocalizationController.Get(LocalizedString.LocalizationId);

    protected override void OnLocalizationUpdate()
    {
        var text = GetLocalizedValue();
        if (text != LocalizedString.LocalizationId)
        {
            UpdateComponentText(text);
        }
    }

    protected virtual void UpdateComponentText(string text)
    {
        if (Object.Get<Label>() is { } label)
        {
            label.Text = text;
        }
    }
}

public sealed class LocalizationText : LocalizationTextBase;

public sealed class LocalizationRichLabel : LocalizationTextBase;

/// <summary>A text by its key: in the current language, else in English, else the key itself.</summary>
public sealed record LocalizationString
{
    public string LocalizationId = "";

    public static implicit operator string(LocalizationString value) =>
        LocalizationController.Get(value.LocalizationId);

    public override string ToString() => this;
}

/// <summary>Shows the picture of the current language, else the English one, else the first one.</summary>
public sealed class LocalizationImage : LocalizationComponent
{
    public List<LocalizedImage.LocalizedSprite> Sprites = [];

    protected override void OnLocalizationUpdate()
    {
        if (Object.Get<Image>() is { } image)
        {
            image.Sprite = LocalizedImage.Choose(Sprites, null);
        }
    }
}
