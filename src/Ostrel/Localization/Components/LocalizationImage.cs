using Engine;

namespace Ostrel;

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
