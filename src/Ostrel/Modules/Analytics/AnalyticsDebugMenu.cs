/*
 * Shows the live state of the analytics services and offers a test that sends events for the
 * combinations of enum values and sample numbers. The button starts TestCommonEvents, which
 * initializes the services, waits until they are ready, stops if one has failed and then calls
 * TestEvents. Its progress is kept in status, which the page's second row reads through a
 * function. Initialize also replaces the stored data on its first run.
 */
using Engine;
using Ostrel.AnalyticsSystem;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Tells how the analytics services fare, and sends them every event that has a closed set of values.</summary>
public sealed class AnalyticsDebugMenu : DebugMenuPage
{
    private static readonly int[] Scores = [0, 10, 20, 30, 40, 50, 60, 70, 80, 90];

    private Status status;
    /// <summary>
    /// Tells only of this page's own Initialize; services started by the game leave it false.
    /// </summary>
    private bool isInitialized;

    /// <summary>How far the test of the events has come.</summary>
    private enum Status
    {
        None,
        Initializing,
        InitializingError,
        TestingEvents,
        EventError,
        Done,
    }

    public override string PageTitle => "Analytics";

    protected override void AddRows()
    {
        AddText("Status", () => Analytics.IsReady ? "Ready".ToGreen() : "Not Ready".ToYellow());
        AddText("Testing Status", () => $"{status} {(isInitialized ? "Inited".ToGreen() : "Not Inited".ToYellow())}");
        AddButton("Test Common Events", () => StartRoutine(TestCommonEvents()));
        AddButton("Clear Data", ClearData);
        AddLongText("Providers", () => string.Join('\n', Analytics.Providers.Select(Describe)));
    }

    private static string Describe(IProvider provider) =>
        $"{provider.GetType().Name.ToWhite().Bold()} {provider.Status.ToStringColored()}"
        + $" Sent Events {$"{provider.EventsSentCount}".ToWhite().Bold()}";

    private static void ClearData() => Data.Set(new Data());

    private IEnumerator<Wait?> TestCommonEvents()
    {
        status = Status.Initializing;
        Try(Initialize, Status.InitializingError);
        while (!Analytics.IsReady)
        {
            yield return null;
        }
        // A failed service counts as ready too, so failures must be looked for after the wait.
        if (Analytics.NotInitializedProviders.Count > 0)
        {
            status = Status.InitializingError;
            yield break;
        }
        status = Status.TestingEvents;
        // Gives control back once, so the page can show the new status before TestEvents runs in
        // one go.
        yield return null;
        Try(TestEvents, Status.EventError);
        status = Status.Done;
    }

    /// <summary>
    /// Takes the step as a delegate because C# allows no yield return inside a try block with a
    /// catch. The exception is thrown on, which ends the routine before it can set a later status.
    /// </summary>
    private void Try(Action step, Status afterFailure)
    {
        try
        {
            step();
        }
        catch
        {
            status = afterFailure;
            throw;
        }
    }

    /// <summary>Also starts the services, should they not run yet.</summary>
    private void Initialize()
    {
        if (isInitialized)
        {
            return;
        }
        ClearData();
        FacebookManager.CreateInstance().Initialize();
        // Does nothing if the services already run, so they keep their earlier configuration.
        Analytics.Initialize(RemoteConfig.Instance, FacebookManager.Instance);
        // Set last, so that a failed attempt can be repeated.
        isInitialized = true;
    }

    private static void TestEvents()
    {
        Each<GameItem>(Analytics.ItemUsed);
        // The mode enters the flattened name only on the game screen; on other screens the same
        // names are sent again for each mode.
        Each<AdvertisementType>(type => Each<AdvertisementEvent>(what => Each<AppScreen>(screen => Each<GameMode>(
            mode => Analytics.Advertisement(type, what, screen, mode)))));
        Each<ThemeItem>(item => Each([0, 1, 2], value => Analytics.UseTheme(item, value)));
        // Also raises OnGame, ten times for each game event, so the game's own listeners react to
        // the test.
        Each<GameEvent>(what => Each(Scores, score => Analytics.Game(what, score)));
        // Leaves CurrentGameMode at the last mode of the enum.
        Each<GameMode>(mode => Each<GameEvent>(what => Each(Scores, score => Analytics.GameMode(mode, what, score))));
        Each<GameItem>(item => Each<InAppPurchaseEvent>(what => Analytics.InAppPurchase(item, what)));
    }

    private static void Each<T>(Action<T> send) where T : struct, Enum => Each(Enum.GetValues<T>(), send);

    private static void Each<T>(T[] values, Action<T> send) => Array.ForEach(values, send);
}
