/*
 * Shows a tester how the start of the modules has gone, and offers buttons that wipe the stored
 * preferences or start Ostrel by hand. AddRows lays out the page and hands GetStatus over as a
 * method, not as finished text. GetStatus takes the initializer once, puts the line from SumUp
 * first and, once the modules are collected, adds a line from Describe for each. ApplyConsent
 * stands apart: it runs when the consent for ads changes, and is subscribed by pressing the button
 * behind Initialize.
 */
using System.Text;
using Phone;

namespace Ostrel.DebugSystem;

/// <summary>How the start of each module has gone.</summary>
[DebugPageOrder(0)]
public sealed class MainPage : DebugMenuPage
{
    /// <summary>How the first line counts the modules of a status.</summary>
    private static readonly (ModuleStatus Status, Func<int, string> Write)[] Counts =
    [
        (ModuleStatus.Error, count => $"Error {count}".ToRed()),
        (ModuleStatus.Initializing, count => $" Initializing {count}".ToCyan()),
        (ModuleStatus.Disabled, count => $" Disabled {count}".ToWhite()),
        (ModuleStatus.Warning, count => $" Warning {count}".ToYellow()),
        (ModuleStatus.Ready, count => $" Ready {count}".ToGreen()),
        (ModuleStatus.WaitingInitialization, count => $" Waiting {count}".ToYellow()),
    ];

    public override string PageTitle => "Main";

    protected override void AddRows()
    {
        AddText("KT Version:", Versioning.Version.Get());
        AddButton("Clear Device Prefs", () => NativePopups.Question(
            "Clear Device Prefs",
            "All that the game has stored on this device will be gone. The running game stores its records again: to "
                + "begin as a new player, start it with --data and an empty folder.",
            "Clear",
            () => ThreadManager.Instance.RunOnMainThread(ClearDevicePrefs), "Cancel", null),
            caller: nameof(ClearDevicePrefs));
        AddButton("Initialize Ostrel", Initialize);
        AddLongText("Ostrel", GetStatus);
    }

    private static void ClearDevicePrefs()
    {
        Game.Preferences.DeleteAll();
        Game.Preferences.Flush();
    }

    /// <summary>From now on the services also follow each answer about targeted ads.</summary>
    private static void Initialize()
    {
        // Taking the handler off first keeps it subscribed once however often the button is
        // pressed; taking off one that is absent does nothing.
        ConsentManager.Instance.OnAdsConsentChanged -= ApplyConsent;
        ConsentManager.Instance.OnAdsConsentChanged += ApplyConsent;
        OstrelInitializer.Instance?.Initialize();
    }

    private static void ApplyConsent()
    {
        // Read anew at each change, since the event carries no value. AnonymizeUser gets the
        // opposite: consent given means false.
        var isGiven = ConsentManager.Instance.Ads.IsConsentGiven;
        Crashlytics.SetCollectionEnabled(isGiven);
        Services.Tell(() => AttributionService.Instance.AnonymizeUser(!isGiven));
        FirebaseAnalytics.Instance.SetAnalyticsCollectionEnabledAsync(isGiven).FireAndForget();
        Services.Tell(() => FacebookSdk.SetAutoLogAppEventsEnabled(isGiven));
    }

    private static string GetStatus()
    {
        var initializer = OstrelInitializer.Instance;
        var text = new StringBuilder("Status: ").AppendLine(SumUp(initializer)).AppendLine();
        // Also false when there is no initializer, so the list is then left out and only the
        // summary remains.
        if (initializer is { ModulesCollected: true })
        {
            foreach (var module in initializer.AllModules.Values)
            {
                text.Append(module.Name).Append(" - ").AppendLine(Describe(module));
            }
        }
        return text.ToString();
    }

    /// <summary>
    /// The first obstacle wins: no initializer, then an exception, then modules not yet collected.
    /// The count at the end relies on all three being ruled out.
    /// </summary>
    private static string SumUp(OstrelInitializer? initializer)
    {
        if (initializer is null)
        {
            return "Instance is NULL".ToYellow();
        }
        if (initializer.Exception is { } exception)
        {
            return exception.ToString().ToRed();
        }
        if (!initializer.ModulesCollected)
        {
            return "Modules haven't been Collected yet".ToYellow();
        }
        var modules = initializer.AllModules.Values.CountBy(module => module.GetStatus()).ToDictionary();
        // Counts sets the order, not the modules: two ready and one in error give "Error 1 Ready
        // 2". If all are waiting or disabled, or there are none, the last text stands instead.
        return modules.Keys.Any(status => status is not (ModuleStatus.WaitingInitialization or ModuleStatus.Disabled))
            ? string.Concat(Counts.Where(count => modules.ContainsKey(count.Status))
                .Select(count => count.Write(modules[count.Status])))
            : "Modules haven't been Initialized yet".ToYellow();
    }

    /// <summary>
    /// An exception takes the place of both status and message.
    /// </summary>
    private static string Describe(ModuleInfo module) => module.InitializingException is { } exception
        ? exception.ToString().ToRed()
        : module.GetStatus().ToStringColored().ToWhite()
            + (module.ModuleMessageProvider is { } tell ? $" {tell()}".ToWhite() : "");
}
