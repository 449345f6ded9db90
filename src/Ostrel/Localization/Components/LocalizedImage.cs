using Engine;

namespace Ostrel;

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
