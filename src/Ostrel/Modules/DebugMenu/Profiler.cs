/*
 * Measures frame rate, longest frame and memory, and writes them into one label. Create builds a
 * canvas that takes no input, with a plate and the label that the component is given; OnFrame then
 * gathers frames and rewrites the text about twice a second.
 */
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>Tells over everything else how many frames a second there are and how much memory is in use.</summary>
internal sealed class Profiler(Label text) : Component
{
    private const double SecondsBetween = 0.5;

    private double measuredAt;
    private int frames;
    private float longest;

    public static Profiler Create() => Game.Scenes.Build(() =>
    {
        var canvas = ScreenLayer.Profiler.AddLastingCanvas("Profiler");
        canvas.TakesInput = false;
        var plate = canvas.Rect.AddPart("well-dark", Anchor.Top, 0, -34, 700, 60, cornerScale: 0.6f).Rect;
        canvas.Object.Add<DebugOverlayPositioning>().rectToAdjust = plate;
        var style = Style.Strong with { Size = 30, Color = Look.Color("ivory"), Wraps = false };
        return canvas.Object.Add(new Profiler(plate.AddLabel("", style, Anchor.Center, 0, 0, 660, 60)));
    });

    protected override void OnFrame()
    {
        frames++;
        longest = MathF.Max(longest, Game.Time.UnscaledDelta);
        // The rate is taken over the time really elapsed, not the nominal half second: 33 frames
        // in 0.55 s give 60 fps.
        var seconds = Game.Time.RealNow - measuredAt;
        if (seconds < SecondsBetween)
        {
            return;
        }
        const double megabyte = 1024 * 1024;
        var managed = GC.GetTotalMemory(forceFullCollection: false) / megabyte;
        // The longest frame is kept in seconds, so 0.025 shows as 25 ms.
        text.Text = $"{frames / seconds:0} fps   longest frame {longest * 1000:0} ms   "
            + $"{Environment.WorkingSet / megabyte:0} MB, {managed:0} MB managed";
        (measuredAt, frames, longest) = (Game.Time.RealNow, 0, 0);
    }
}
