using Engine;
using Kit;

namespace Mahjong;

/// <summary>Lets a screen show the scenery of the theme in play, faintly, each time it opens.</summary>
public sealed class ThemeScenery : Component
{
    private BackdropImage _backdrop = null!;

    /// <summary>Opacity of the theme's pictures.</summary>
    public float PictureAlpha { get; init; } = 0.7f;

    protected override void OnCreated() =>
        _backdrop = Object.Add<BackdropImage>(backdrop => backdrop.PictureAlpha = PictureAlpha);

    protected override void OnEnabled()
    {
        if (DataManager.Get?.CurrentJourneyTheme is { } theme)
        {
            _backdrop.Show(theme.GetThemeAssets().look);
        }
    }
}
