using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A whole screen for testers: a bar with a title and two buttons, and room below it. It is hidden at first, and
/// outlives the scenes.</summary>
internal sealed class DebugSheet
{
    private const float BarHeight = 148;

    private readonly Label title;

    /// <param name="layer">What it covers.</param>
    /// <param name="text">Its title.</param>
    /// <param name="icon">On the left button.</param>
    /// <param name="clicked">What the left button does.</param>
    /// <param name="close">What the right button does.</param>
    public DebugSheet(ScreenLayer layer, string text, string icon, Action clicked, Action close)
    {
        const float buttonPlace = 80;
        const float buttonHeight = -64;
        const float buttonSize = 96;
        const float iconSize = 48;
        Object = layer.AddLastingCanvas($"{layer}").Object;
        Object.SetActive(false);
        Object.Add<Image>(sheet => sheet.Color = Look.Color("cream"));
        var screen = UiRect.Create("SafeArea", Object).Stretch();
        Object.Add<SafeAreaRectTransformResizer>();
        Body = UiRect.Create("Body", screen.Object).Stretch(top: BarHeight);
        var bar = screen.AddTopBar(null, BarHeight);
        title = bar.AddLabel(text, Style.Title with { Size = 56 }, Anchor.Top, 0, -68, 640, 80, "Title");
        bar.AddRoundButton("hud-plain", icon, Anchor.TopLeft, buttonPlace, buttonHeight, buttonSize, iconSize)
            .Clicked = clicked;
        bar.AddRoundButton("button-close", "close", Anchor.TopRight, -buttonPlace, buttonHeight, buttonSize, iconSize)
            .Clicked = close;
    }

    public SceneObject Object { get; }

    /// <summary>The room below the bar.</summary>
    public UiRect Body { get; }

    public string Title { set => title.Text = value; }
}
