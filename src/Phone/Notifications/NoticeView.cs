/*
 * Runs an endless routine that waits for NotificationService.Next, takes it and slides it in as a
 * panel from above the display, one at a time. Leaving the app discards what has come due, and
 * coming back lets the service choose what to tell, which may set Next and so feed the routine. A
 * click on the panel goes back to the service through Open.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>Slides notifications in over the app. A click on one counts as having opened the app from it.</summary>
internal sealed class NoticeView : Component
{
    private const double SecondsBefore = 0.5;
    private const float SecondsShown = 7;
    private const float Height = 216;
    private const float TopRoom = 40;
    private const float SideRoom = 48;

    private static bool IsPhoneBusy => Device.Current.Screen.Top is not null;

    protected override void OnStarted() => StartRoutine(ShowAll());

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
        {
            // What is due by now came due during play. If it stayed planned, TellWhatCameDue would
            // bring it up on the return.
            NotificationService.Instance.DropWhatCameDue();
        }
        else
        {
            NotificationService.Instance.TellWhatCameDue();
        }
    }

    private IEnumerator<Wait?> ShowAll()
    {
        while (true)
        {
            yield return Wait.Until(() => NotificationService.Instance.Next is not null);
            // Remembered before the waits, so that a notification is discarded if the scene
            // changes during the pause or behind something the phone shows.
            var scene = Game.Scenes.Current;
            yield return Wait.RealSeconds(SecondsBefore);
            yield return Wait.Until(() => !IsPhoneBusy || Game.Scenes.Current != scene);
            // Read only after the waits, so the newest one set meanwhile wins. Cleared before
            // showing, so one that is set during the display is kept for the next round.
            var next = NotificationService.Instance.Next!.Value;
            NotificationService.Instance.Next = null;
            if (Game.Scenes.Current == scene)
            {
                yield return Wait.For(Show(next));
            }
        }
    }

    /// <summary>It greets a player who comes to the app. What he goes on to is not to be covered, and a question of the
    /// phone wants to be read alone.</summary>
    private IEnumerator<Wait?> Show(Notification notification)
    {
        var isOpened = false;
        var notice = Draw(notification, () => isOpened = true);
        var canvas = Object.Rect!;
        // The strip above the safe area, turned from pixels into canvas units: 100 pixels at a
        // scale factor of 2 cover 50.
        var covered = (Game.Display.Height - Game.Display.SafeArea.YMax) / canvas.Canvas!.ScaleFactor;
        var away = notice.AnchoredPosition.Y;
        // With 50 covered, the panel moves to -50 - 40 - 108 = -198.
        notice.MoveAnchoredYTo(-covered - TopRoom - Height / 2, Motion.Slide).With(Ease.OutCubic).InRealTime();
        var scene = Game.Scenes.Current;
        var end = Game.Time.RealNow + SecondsShown;
        yield return Wait.Until(
            () => isOpened || Game.Time.RealNow > end || Game.Scenes.Current != scene || IsPhoneBusy);
        // The flag is read just once: a click while the panel slides away no longer counts.
        if (isOpened)
        {
            NotificationService.Instance.Open(notification);
        }
        // Not waited for, so the routine goes on while the panel leaves and then destroys itself.
        notice.MoveAnchoredYTo(away, Motion.Slide).With(Ease.InCubic).InRealTime().WhenDone(notice.Object.Destroy);
    }

    /// <summary>Above the display, with its shadow.</summary>
    private UiRect Draw(Notification notification, Action open)
    {
        const float padding = 44;
        const float drop = 8;
        var canvas = Object.Rect!;
        var panel = canvas.AddPart(
            "panel-plain", Anchor.Top, 0, Height, canvas.Width - 2 * SideRoom, Height, name: "Notice");
        panel.CatchesHits = true;
        panel.Object.Add<Button>().Clicked = open;
        UiRect.Create("Row", panel.Object).Stretch(padding, drop, padding)
            .AddAppMessage(48, notification.Title, notification.Body);
        return panel.Rect;
    }
}
