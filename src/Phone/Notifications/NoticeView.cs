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

    protected override void OnStarted() => StartRoutine(ShowAll());

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
        {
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
            while (NotificationService.Instance.Next is null)
            {
                yield return null;
            }
            yield return Wait.RealSeconds(SecondsBefore);
            var next = NotificationService.Instance.Next!.Value;
            NotificationService.Instance.Next = null;
            yield return Wait.For(Show(next));
        }
    }

    private IEnumerator<Wait?> Show(Notification notification)
    {
        var isOpened = false;
        var notice = Draw(notification, () => isOpened = true);
        var canvas = Object.Rect!;
        var covered = (Game.Display.Height - Game.Display.SafeArea.YMax) / canvas.Canvas!.ScaleFactor;
        var away = notice.AnchoredPosition.Y;
        notice.MoveAnchoredYTo(-covered - TopRoom - Height / 2, Motion.Slide).With(Ease.OutCubic).InRealTime();
        for (var left = SecondsShown; left > 0 && !isOpened;)
        {
            yield return null;
            // Behind a question of the phone it waits for its turn.
            left -= Device.Current.Screen.Top is null ? Game.Time.UnscaledDelta : 0;
        }
        if (isOpened)
        {
            NotificationService.Instance.Open(notification);
        }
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
