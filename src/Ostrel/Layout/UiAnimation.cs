using Engine;

namespace Ostrel;

/// <summary>Slides panels in and out, in real time. A new slide ends whatever still moves the panel.</summary>
public static class UiAnimation
{
    private const float Seconds = 0.5f;

    /// <summary>Comes up from below its place, or goes back down.</summary>
    public static void AnimateVerticalPanel(UiRect panel, bool appear, Action? onComplete = null)
    {
        Game.Current.Tweens.Kill(panel.Object);
        var hidden = -panel.Height;
        Play(panel.MoveAnchoredYTo(appear ? 0 : hidden, Seconds).From(appear ? hidden : 0), appear, onComplete);
    }

    /// <summary>Comes from the left, or goes back there.</summary>
    public static void AnimateHorizontalPanel(UiRect panel, bool appear, Action? onComplete = null) =>
        AnimateHorizontalPanel(panel, appear, appear ? -1 : 1, onComplete);

    /// <param name="panel">What slides.</param>
    /// <param name="appear">Whether it comes or goes.</param>
    /// <param name="side">1 moves it to the left, from the right edge or out at the left one; -1 to the right.</param>
    /// <param name="onComplete">Runs at the end.</param>
    public static void AnimateHorizontalPanel(UiRect panel, bool appear, int side, Action? onComplete = null)
    {
        Game.Current.Tweens.Kill(panel.Object);
        var width = side < 0 ? -panel.Width : panel.Width;
        Play(panel.MoveAnchoredXTo(appear ? 0 : -width, Seconds).From(appear ? width : 0), appear, onComplete);
    }

    /// <summary>Where a panel hangs just below its container.</summary>
    public static float GetPanelHiddenBottomPositionY(UiRect container, UiRect panel) =>
        -(container.Height * panel.Pivot.Y + panel.Height * (1 - panel.Pivot.Y));

    /// <summary>Where a panel hangs just above its container.</summary>
    public static float GetPanelHiddenTopPositionY(UiRect container, UiRect panel) =>
        container.Height * (1 - panel.Pivot.Y) + panel.Height * panel.Pivot.Y;

    private static void Play(Tween slide, bool appear, Action? onComplete) => slide
        .With(appear ? Ease.OutCubic : Ease.OutQuart)
        .InRealTime()
        .WhenDone(() => onComplete?.Invoke());
}
