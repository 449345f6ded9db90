using Engine;

namespace Phone;

/// <summary>Shows the advertisement of one kind beside the app's own screens, for as long as there is one.</summary>
internal abstract class BannerView(AdKind kind) : Component
{
    private UiRect? picture;

    protected override void OnLateFrame()
    {
        var banner = Device.Current.Screen.FindBanner(kind);
        var isVisible = banner is { IsVisible: true };
        if (isVisible)
        {
            picture ??= CreatePicture();
            picture.AnchoredPosition = banner!.Center / Object.Get<Canvas>()!.ScaleFactor;
        }
        picture?.Object.SetActive(isVisible);
    }

    /// <summary>Draws the advertisement with its middle on the lower left corner.</summary>
    protected abstract UiRect Draw();

    private UiRect CreatePicture()
    {
        var drawn = Draw();
        drawn.Object.Add<Button>(button => button.Clicked = () => Device.Current.Screen.FindBanner(kind)?.Click());
        return drawn;
    }
}
