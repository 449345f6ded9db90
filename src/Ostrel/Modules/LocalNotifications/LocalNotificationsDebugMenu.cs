/*
 * Shows testers the state of the reminders and lets them change it through the LocalNotifications
 * module. AddRows builds the controls and keeps four of them in fields, which Refresh and its two
 * helpers fill from the module's current plan. Buttons made with AddOrder refresh the page after
 * their action, while those made with AddButton do only what they are given.
 */
using System.Runtime.CompilerServices;
using Ostrel.DebugSystem;

namespace Ostrel;

[DebugPageTabColor(229, 177, 255)]
public sealed class LocalNotificationsDebugMenu : DebugMenuPage
{
    private const string None = "No notifications scheduled";

    private ButtonControl _getNextNotificationBtn = null!;
    private ButtonControl _getUpcomingNotificationBtn = null!;
    private TextControl _nextNotification = null!;
    private TextControl _upcomingNotifications = null!;

    public override string PageTitle => "Local Notifications";

    protected override bool IsRebuiltWhenShown => true;

    private static LocalNotifications Module => LocalNotifications.Instance;

    protected override void AddRows()
    {
        AddOrder("Clear Data", Module.ClearData, isGrouped: false);
        AddText("Permission status:", GetPermission);
        AddText("Handled Manually", () => Module.IsHandledManually?.ToString());
        AddButton("Force Trigger Event", Module.TriggerEvent);
        // Android's call of this name gives true after a refusal that may still be followed by
        // another question, and false both before the first question and after a final refusal.
        AddText(
            "Permission declined once: ",
            () => HvLocalNotificationsHelper.ShouldShowRequestPermissionRationale.ToString());
        AddText("Open from notification:", GetOpening);
        AddOrder("Test in 1s", () => Module.SendTestNotification(1));
        AddOrder("Test in 5s", () => Module.SendTestNotification(5));
        AddOrder("Test in 10s", () => Module.SendTestNotification(10));
        AddOrder("Test in 2m", () => Module.SendTestNotification(120));
        AddOrder("Test in 5m", () => Module.SendTestNotification(300));
        AddText("Leave the game to see the test: it shows when you come back.", "");
        // Empties the plan only for now: with permission, the module plans everything again when
        // the player next leaves.
        AddOrder("Remove Pending", Module.ClearScheduledNotifications);
        AddOrder("Dismiss Delivered", Module.RemoveDeliveredNotifications);
        // Has no effect without permission, or when nothing has changed since the last planning.
        AddOrder("Schedule notifications", Module.ScheduleNotifications, isGrouped: false);
        _getNextNotificationBtn = AddButton("Refresh Next", RefreshNext, shouldBeGrouped: true);
        _getUpcomingNotificationBtn = AddButton("Refresh Upcoming", RefreshUpcoming, shouldBeGrouped: true);
        _upcomingNotifications = AddLongText("Upcoming:", "");
        _nextNotification = AddLongText("Next:", "");
        // Must stay last, as it uses the four controls assigned above.
        Refresh();
    }

    /// <summary>
    /// The last case also covers a module not yet started and a failed query, since both give the
    /// enum's default, NotRequested.
    /// </summary>
    private static string GetPermission() => Module.PermissionStatus switch
    {
        PermissionStatus.Allowed => nameof(PermissionStatus.Allowed).ToGreen(),
        PermissionStatus.Denied => nameof(PermissionStatus.Denied).ToRed(),
        _ => nameof(PermissionStatus.NotRequested).ToYellow(),
    };

    private static string GetOpening() => Module.LastReceivedNotification is { } opened
        ? $"{opened.Title}\nRequestId: {opened.Id}\nCount: {Module.SavedData.CountOfOpenAppByNotification}"
        : "None";

    /// <summary>What changes the plan shows at once.</summary>
    private void AddOrder(
        string name, Action order, bool isGrouped = true,
        [CallerArgumentExpression(nameof(order))] string caller = "") =>
        AddButton(
            name,
            () =>
            {
                // Runs before the refresh, so that the rows show the plan as the action has left
                // it.
                order();
                Refresh();
            },
            isGrouped, caller);

    private void Refresh()
    {
        var hasAny = Module.GetScheduledNotifications().Count > 0;
        _getNextNotificationBtn.Button.Interactable = _getUpcomingNotificationBtn.Button.Interactable = hasAny;
        RefreshNext();
        RefreshUpcoming();
    }

    /// <summary>
    /// Takes the first entry as the next one, relying on the list being sorted by time.
    /// </summary>
    private void RefreshNext() => _nextNotification.ValueText =
        Module.GetScheduledNotifications() is [var next, ..] ? $"{next.ScheduledTime}\n{next.Body}" : None;

    /// <summary>
    /// Positions count from 1 in the order of the list and are independent of the ids.
    /// </summary>
    private void RefreshUpcoming() => _upcomingNotifications.ValueText =
        Module.GetScheduledNotifications() is { Count: > 0 } planned
            ? string.Join("\n\n", planned.Select((reminder, index) =>
                $"{reminder.Body}\nDate: {reminder.ScheduledTime}\nPosition: {index + 1}\nId: {reminder.Id}"))
            : None;
}
