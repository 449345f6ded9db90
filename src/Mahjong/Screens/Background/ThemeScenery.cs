using Engine;
using Kit;

namespace Mahjong;

/// <summary>Lies behind a screen and shows the theme in play, each time the screen opens.</summary>
public sealed class ThemeScenery : Component
{
    private BackdropImage _backdrop = null!;

    public float Alpha { get; init; } = 1;

    /// <summary>Opacity of the theme's pictures.</summary>
    public float PictureAlpha { get; init; } = 0.7f;

    protected override void OnCreated() => _backdrop = Object.Add<BackdropImage>(backdrop =>
    {
        backdrop.Color = Color.White.WithAlpha(Alpha);
        backdrop.PictureAlpha = PictureAlpha;
    });

    protected override void OnEnabled()
    {
        if (DataManager.Get?.CurrentJourneyTheme is { } theme)
        {
            _backdrop.Show(theme.GetThemeAssets().look);
        }
    }
}
