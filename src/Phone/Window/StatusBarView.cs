/*
 * Draws the clock and the icons at the top of the display while the phone reports a visible status
 * bar. The bar is built once, on the first frame that needs it, and then only switched on or off.
 * Draw also sets the clock and reception fields, so it must run before they are updated.
 * FindFreeEnds supplies the horizontal positions that keep them clear of cut-outs.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>The phone's status bar: the time on the left of the cut-out, reception and battery on the right.</summary>
internal sealed class StatusBarView : Component
{
    private const float LeastHeight = 56;
    private const float SideRoom = 44;
    private const float IconSize = 40;
    private const float IconPitch = 50;
    private const float ClockWidth = 200;

    private UiRect? bar;
    private Label clock = null!;
    private Image reception = null!;
    private DateTime shownMinute;

    protected override void OnLateFrame()
    {
        var phone = Device.Current;
        if (phone.ShowsStatusBar)
        {
            bar ??= Draw();
            reception.Color = Ivory.WithAlpha(phone.Settings.Network.IsOnline ? 1 : 0.35f);
            ShowTime(Game.Clock.GetLocalNow().DateTime);
        }
        bar?.Object.SetActive(phone.ShowsStatusBar);
    }

    private static Color Ivory => Look.Color("ivory");

    private void ShowTime(DateTime now)
    {
        // Cuts the time down to the minute, 14:07:59 to 14:07:00, so the label is rewritten only
        // when the minute or the date changes.
        var minute = now.Date.AddMinutes((int)now.TimeOfDay.TotalMinutes);
        if (minute != shownMinute)
        {
            shownMinute = minute;
            clock.Text = minute.ToString("HH:mm", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>As high as what the display loses at the top, so that it ends where the app begins.</summary>
    private UiRect Draw()
    {
        var canvas = Object.Rect!;
        var scale = Object.Get<Canvas>()!.ScaleFactor;
        // Pixels above the safe area in canvas units, but at least 56: 120 pixels at scale 1.5
        // give 80, while 60 pixels give 40 and so 56.
        var height = MathF.Max(LeastHeight, (Game.Display.Height - Game.Display.SafeArea.YMax) / scale);
        var row = canvas.Add("Status bar", Anchor.Top, 0, -height / 2, canvas.Width, height);
        var (left, right) = FindFreeEnds(canvas.Width, scale);
        var style = Style.OnBackdrop with { Size = 36, Alignment = TextAlignment.Left };
        clock = row.AddLabel("", style, Anchor.Left, left + ClockWidth / 2, 0, ClockWidth, height, "Clock");
        // The right end is also measured from the left edge, hence the left anchor for the icons
        // on the right.
        row.AddIcon("battery", Anchor.Left, right - IconSize / 2, 0, IconSize, Ivory);
        reception = row.AddIcon("reception", Anchor.Left, right - IconSize / 2 - IconPitch, 0, IconSize, Ivory);
        return row;
    }

    /// <summary>Where clock and icons may begin from the sides: a cut-out in a corner pushes them inwards.</summary>
    private static (float Left, float Right) FindFreeEnds(float width, float scale)
    {
        var (left, right) = (SideRoom, width - SideRoom);
        // Y grows upwards, so only cut-outs that reach above the safe area can meet the bar.
        foreach (var cutOut in Game.Display.CutOuts.Where(cutOut => cutOut.YMax > Game.Display.SafeArea.YMax))
        {
            var (start, end) = (cutOut.XMin / scale, cutOut.XMax / scale);
            // The clock moves only for a cut-out that starts before the clock's end and lies
            // wholly in the left half. With a width of 720, one from 30 to 90 starts before 44 +
            // 200 and ends before 360, so left becomes 90 + 22 = 112.
            left = start < left + ClockWidth && end < width / 2 ? end + SideRoom / 2 : left;
            // The mirror case, with room for two icons: one from 630 to 690 passes 676 - 100 and
            // starts after 360, so right becomes 630 - 22 = 608. A cut-out across the middle moves
            // neither end.
            right = end > right - 2 * IconPitch && start > width / 2 ? start - SideRoom / 2 : right;
        }
        return (left, right);
    }
}
