/*
 * Shows a small plate with a percentage for as long as UpdateService reports a running download.
 * Each late frame polls the service, draws the plate when the first download is seen, and
 * afterwards only switches it on or off. Draw also sets the label, so it has to run before any
 * text is written.
 */
using System.Globalization;
using Engine;
using Kit;

namespace Phone;

/// <summary>Shows beside the app how far the download of its newer version is.</summary>
internal sealed class DownloadView : Component
{
    private UiRect? plate;
    private Label text = null!;
    /// <summary>
    /// No percentage equals -1, so the first frame of a download writes its text even at 0%.
    /// </summary>
    private int shown = -1;

    protected override void OnLateFrame()
    {
        var download = UpdateService.Instance.Download;
        if (download is not null)
        {
            plate ??= Draw();
            // The cast cuts off the fraction: a progress of 0.999 shows as 99%.
            var percent = (int)(100 * download.Progress);
            if (percent != shown)
            {
                shown = percent;
                text.Text = percent.ToString(CultureInfo.InvariantCulture) + "%";
            }
        }
        plate?.Object.SetActive(download is not null);
    }

    private UiRect Draw()
    {
        const float width = 160;
        const float height = 48;
        const float cornerScale = 0.55f;
        // Display pixels above the safe area, turned into canvas units: (2400 - 2280) / 1.5 = 80
        // moves the plate down from -208 to -288.
        var covered = (Game.Display.Height - Game.Display.SafeArea.YMax) / Object.Get<Canvas>()!.ScaleFactor;
        var drawn = Object.Rect!.AddPart(
            "well-dark", Anchor.TopLeft, 104, -208 - covered, width, height, cornerScale, "Download").Rect;
        drawn.AddIcon("download", Anchor.Left, 34, 1, 34, Look.Color("honeyLight"));
        text = drawn.AddLabel(
            "", Style.Strong with { Size = 30, Color = Look.Color("ivory"), Wraps = false }, Anchor.Left, 98, 0, 90,
            height);
        return drawn;
    }
}
