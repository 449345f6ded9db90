/*
 * Shows the progress of an update in a dialog and ends it in one of two ways. Draw attaches a
 * Watch to the display, which polls the request each frame and calls Finish once it is done.
 * Finish installs only a downloaded update, while the cancel button goes through Close and calls
 * the update off.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>Lets the player wait for an update that cannot wait for him. He can still call it off.</summary>
public sealed class UpdateProgress : PhoneSheet
{
    private readonly UpdateRequest request;
    private readonly Action install;
    private readonly Action cancel;

    internal UpdateProgress(UpdateRequest request, Action install, Action cancel) =>
        (this.request, this.install, this.cancel) = (request, install, cancel);

    /// <summary>Calls the update off.</summary>
    public override void Close()
    {
        base.Close();
        cancel();
    }

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddDialog(display, safeArea);
        var text = panel.Rows.AddRoom(UpdateOffer.Height)
            .AddAppMessage(UpdateOffer.TitleSize, Words.Get("ma_phone_update_title"), "");
        panel.AddButtons((Words.Get("hv_button_cancel"), Close));
        display.Object.Add(new Watch { Sheet = this, Text = text });
    }

    /// <summary>
    /// Closes through the base class because this class's own Close would also run the cancel
    /// callback, which clears the stored download before install can read its version.
    /// </summary>
    private void Finish()
    {
        base.Close();
        if (request.Status == UpdateStatus.Downloaded)
        {
            install();
        }
    }

    private sealed class Watch : Component
    {
        private int shown = -1;

        public required UpdateProgress Sheet { get; init; }
        public required Label Text { get; init; }

        protected override void OnFrame()
        {
            var percent = (int)(100 * Sheet.request.Progress);
            if (percent != shown)
            {
                shown = percent;
                Text.Text = Words.Get("ma_phone_update_progress", percent);
            }
            // Failure and cancellation count as done too, so the dialog can close at 50%, where a
            // failing download stops.
            if (Sheet.request.IsDone)
            {
                Sheet.Finish();
            }
        }
    }
}
