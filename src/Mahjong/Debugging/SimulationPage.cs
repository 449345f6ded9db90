/*
 * Adds a page to the debug menu with which the simulated phone and a few of the game's switches
 * can be changed while it runs. AddRows builds the rows: the phone's date, a drop-down for each
 * service, toggles, the journey clock and the journal. Phone settings are written through
 * Device.Current, while the toggles and the journey clock act on objects looked up at each use.
 * Where such an object is missing, its controls do nothing.
 */
using System.Globalization;
using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace Mahjong;

/// <summary>The page on which developers have the simulated phone's services succeed or fail, and move its date and the
/// calendar of the monthly journey.</summary>
internal static class SimulationPage
{
    public const string Title = "Simulation";

    /// <summary>
    /// In characters, not counting the ellipsis that marks a cut.
    /// </summary>
    private const int LongestLine = 160;

    /// <summary>
    /// The order here is the order on the page. Most entries write a single setting through
    /// ServiceChoice.Of, which lists an enum's members and puts the text for "none" first where the
    /// setting can be null. The clock and the test app are built by hand because their writing
    /// takes more than that. The clock uses the same number as list index and enum value, so the
    /// members of ClockAccuracy must count up from 0 without gaps.
    /// </summary>
    private static ServiceChoice[] Services =>
    [
        ServiceChoice.Of("Footer", phone => phone.Ads.Footer.Outcome),
        ServiceChoice.Of("Mrec", phone => phone.Ads.Mrec.Outcome),
        ServiceChoice.Of("Interstitial", phone => phone.Ads.Interstitial.Outcome),
        ServiceChoice.Of("Rewarded", phone => phone.Ads.Rewarded.Outcome),
        ServiceChoice.Of("Advertising id", phone => phone.Publisher.AdvertisingId),
        ServiceChoice.Of("Attribution", phone => phone.Attribution.Answer),
        ServiceChoice.Of("Cloud sign-in", phone => phone.SavedGames.SignIn.Outcome),
        ServiceChoice.Of("Cloud open", phone => phone.SavedGames.Open.Outcome),
        ServiceChoice.Of("Cloud read", phone => phone.SavedGames.Read.Outcome),
        ServiceChoice.Of("Cloud save", phone => phone.SavedGames.Commit.Outcome),
        ServiceChoice.Of("Consent info", phone => phone.Consent.ConsentInfo),
        ServiceChoice.Of("Consent form", phone => phone.Consent.ConsentForm),
        ServiceChoice.Of("Facebook", phone => phone.Facebook.Start),
        ServiceChoice.Of("Firebase", phone => phone.Firebase.Dependencies),
        ServiceChoice.Of(
            "Installation", phone => phone.Installations.AreAnswersEmpty, ("Known", false), ("Empty", true)),
        ServiceChoice.Of("Network", phone => phone.Network.Kind),
        ServiceChoice.Of("Online services", phone => phone.OnlineServices.Start),
        ServiceChoice.Of("Permissions", phone => phone.Permissions.Answer, none: "PlayerDecides"),
        ServiceChoice.Of("Publisher", phone => phone.Publisher.Events.Outcome),
        ServiceChoice.Of("Purchase", phone => phone.Purchasing.PurchaseFailure, none: "PlayerDecides"),
        ServiceChoice.Of("Store", phone => phone.Purchasing.StartFailure, none: "Opens"),
        ServiceChoice.Of("Rating", phone => phone.Rating.Review),
        ServiceChoice.Of("Remote config", phone => phone.RemoteConfig.Fetch),
        ServiceChoice.Of("Update", phone => phone.Updates.Availability),
        ServiceChoice.Of("Download", phone => phone.Updates.Download),
        new("Phone's clock", Enum.GetNames<ClockAccuracy>(), phone => (int)phone.Clock.Accuracy, SetClock),
        ServiceChoice.Of("Time server", phone => phone.Clock.Server),
        ServiceChoice.Of("Vibrator", phone => phone.Vibration.Vibrator),
        ServiceChoice.Of("Watchdog", phone => phone.Watchdog.IsRunning, ("Running", true), ("Stopped", false)),
        new("Test app", ["Missing", "Installed"], phone => HasTestApp(phone) ? 1 : 0, InstallTestApp),
    ];

    private static JourneyTimeManager? JourneyClock => JourneyTimeManager.Get;

    /// <summary>
    /// Searched for at each use, so that it follows the scenes; null while none of them has one.
    /// </summary>
    private static CameraRaycast? TileFinder => Game.Current.Scenes.Find<CameraRaycast>();

    /// <summary>
    /// Does nothing outside debug builds, whereas Add makes no such check.
    /// </summary>
    public static void AddForDevelopers()
    {
        if (Debug.isDebugBuild)
        {
            Add();
        }
    }

    public static void Add() => DebugMenuSystem.Instance.CreateExternalPage(Title, AddRows);

    private static void AddRows(ExternalPage page)
    {
        page.AddText("Phone's date: ", DescribeDate);
        page.AddButton("Day back", () => MoveDate(-1), shouldBeGrouped: true);
        page.AddButton("Day ahead", () => MoveDate(1), shouldBeGrouped: true);
        // Two drop-downs share a line, so the thirty services take fifteen; an odd one out would
        // get a line to itself.
        foreach (var pair in Services.Chunk(2))
        {
            var line = page.Rows.AddLine();
            Array.ForEach(pair, service => service.AddTo(page.Rows, line));
        }
        // The toggles get a function that reads the game's state, so they can show changes made
        // elsewhere. A missing object reads as off.
        page.Rows.AddToggle(
            "Unlock all levels (nothing is saved while this is on)", UnlockLockAllLevels,
            () => GameManager.Get is { isDebug: true });
        page.Rows.AddToggle(
            "Log names the tile under the pointer", NameTiles, () => TileFinder is { rayIntersection: true });
        page.Rows.AddToggle(
            "Journey clock shows its own date", UseOwnDate, () => JourneyClock is { useDebugTime: true });
        // Blank while there is no journey clock, because Format turns null into an empty text.
        page.AddText("Journey clock: ", () => Format(JourneyClock?.CurrentTime));
        page.AddButton("1 day back", () => JourneyClock?.RegressOneDay(), shouldBeGrouped: true);
        page.AddButton("1 day on", () => JourneyClock?.SkipOneDay(), shouldBeGrouped: true);
        page.AddButton("1 month back", () => JourneyClock?.RegressOneMonth(), shouldBeGrouped: true);
        page.AddButton("1 month on", () => JourneyClock?.SkipOneMonth(), shouldBeGrouped: true);
        page.AddButton("1 year back", () => JourneyClock?.RegressOneYear(), shouldBeGrouped: true);
        page.AddButton("1 year on", () => JourneyClock?.SkipOneYear(), shouldBeGrouped: true);
        page.AddLongText("Journal", () => string.Join('\n', Device.Current.Journal.LatestLines.Select(Shorten)));
    }

    /// <summary>
    /// Adds the shift to the date unless it is zero: -1 reads "(1 day behind)", 2 reads "(2 days
    /// ahead)". The amount shows at most two decimals.
    /// </summary>
    private static string DescribeDate()
    {
        var shift = Device.Current.Settings.Clock.DaysAhead;
        var days = $"{Math.Abs(shift):0.##} {(Math.Abs(shift) == 1 ? "day" : "days")}";
        return Format(Game.Current.Clock.GetLocalNow().DateTime)
            + (shift == 0 ? "" : $" ({days} {(shift > 0 ? "ahead" : "behind")})");
    }

    /// <summary>
    /// The invariant culture keeps the names of days and months in English whatever the phone's
    /// language.
    /// </summary>
    private static string Format(DateTime? date) =>
        date?.ToString("ddd d MMMM yyyy, HH:mm", CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Adds to the present shift instead of replacing it, so presses add up: twice ahead and once
    /// back from 0 gives 1.
    /// </summary>
    private static void MoveDate(int days) => Device.Current.Change(
        phone => phone.Clock.DaysAhead, Device.Current.Settings.Clock.DaysAhead + days);

    /// <summary>Players do this outside the app, which asks for the right time when it comes back.</summary>
    private static void SetClock(int accuracy)
    {
        Device.Current.Change(phone => phone.Clock.Accuracy, (ClockAccuracy)accuracy);
        // Must follow the change, so that the time is asked for with the new accuracy already set.
        OnlineTime.Instance.FetchTime();
    }

    private static bool HasTestApp(PhoneSettings phone) => phone.Apps.InstalledApps.Contains(DeviceApps.TestAppId);

    /// <summary>
    /// The list index serves as a count: 0 adds the app no times, 1 adds it once. Taking it out
    /// first keeps it from being listed twice when "Installed" is chosen again. MahjongDebugCanvas
    /// asks for the app when it is created, so it doesn't look again because of this choice.
    /// </summary>
    private static void InstallTestApp(int isInstalled)
    {
        var others = Device.Current.Settings.Apps.InstalledApps.Where(app => app != DeviceApps.TestAppId);
        Device.Current.Change(
            phone => phone.Apps.InstalledApps, [.. others, .. Enumerable.Repeat(DeviceApps.TestAppId, isInstalled)]);
    }

    private static void UnlockLockAllLevels(bool isUnlocked)
    {
        if (GameManager.Get is { } game)
        {
            // Set before the buttons are set up again, so that they are built under the new state.
            // Without an open levels panel only the flag changes.
            game.isDebug = isUnlocked;
            Game.Current.Scenes.Find<LevelsPanel>()?.SetupButtonsInDebug();
        }
    }

    private static void NameTiles(bool isOn)
    {
        // With no tile finder in the scenes the choice is dropped, not kept for a later one.
        if (TileFinder is { } finder)
        {
            finder.rayIntersection = isOn;
        }
    }

    private static void UseOwnDate(bool isOwn)
    {
        // Only switches between the two dates; the buttons for days, months and years are what
        // move the clock.
        if (JourneyClock is { } clock)
        {
            clock.useDebugTime = isOwn;
        }
    }

    /// <summary>
    /// Keeps one row for each entry: the first line only, cut after 160 characters. Exactly 160
    /// stay whole, 161 become 160 and an ellipsis. An empty entry stays empty, since Split still
    /// returns one part.
    /// </summary>
    private static string Shorten(string line)
    {
        var first = line.Split('\n')[0];
        return first.Length > LongestLine ? first[..LongestLine] + "…" : first;
    }
}
