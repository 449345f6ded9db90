/*
 * Draws a text plate at the top of the display with the timers of the advertisement units. Create
 * builds the canvas, plate and label once and attaches the component to the canvas; OnFrame then
 * rewrites the label.
 */
using Engine;
using Kit;

namespace Ostrel;

/// <summary>Tells over everything else when each kind of advertisement was last loaded, and when it is next.</summary>
internal sealed class TimerDebugger(Label text) : Component
{
    public static TimerDebugger Create() => Game.Scenes.Build(() =>
    {
        const float width = 930;
        const float shade = 0.92f;
        var canvas = ScreenLayer.AdTimers.AddLastingCanvas(nameof(TimerDebugger));
        // Lets presses through to the game and menus underneath.
        canvas.TakesInput = false;
        var plate = canvas.Rect.Add("TextBackground", Anchor.Top, 0, -40, width, 0);
        plate.Pivot = Anchor.Top;
        plate.Object.Add<Image>(image => image.Color = Look.Color("night").WithAlpha(shade));
        var text = plate.FitToRows(ColumnLook.DenseNote).AddText("");
        text.Style = text.Style with { Color = Look.Color("ivory"), LineSpacing = 1.1f };
        return canvas.Object.Add(new TimerDebugger(text));
    });

    protected override void OnFrame()
    {
        // Looked up anew each time, so a mediation or unit that was replaced shows up without
        // rebuilding the overlay.
        var mediation = Ads.UnsafeInstance?.Mediation;
        IAdMediationUnit?[] units =
            [mediation?.FooterBanner, mediation?.MediumRect, mediation?.Interstitial, mediation?.RewardedVideo];
        // OfType drops the units that are null. With none left the joined text is empty, and the
        // fallback sentence appears instead.
        var timers = string.Join('\n', units.OfType<IAdMediationUnit>().Select(unit => unit.AdTimersHandler));
        text.Text = "Ad Timers\n".Bold()
            + (timers.Length > 0 ? timers : "TimerDebugger doesn't support the currently loaded classes.");
    }
}
