/*
 * Builds a developer page with a group of rows for each aggregator, buttons that show test
 * advertisements, and a list of recent paid impressions. AddRows lays out the rows and subscribes
 * to the event hub; from then on OnAdPaidEvent fills paidEvents, which the list row reads through
 * a delegate. The show buttons note an impression counter first, and Tell notifies only if it has
 * grown by the time the advertisement closes.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows which impressions were paid, and what becomes of their sums.</summary>
public sealed class PaidEventsAggregatorDebugMenu : DebugMenuPage
{
    private const int MaxPaidEventsLength = 25;

    /// <summary>Since the page was first opened, the newest first.</summary>
    private readonly List<string> paidEvents = [];

    public override string PageTitle => "Paid Events Aggregator";

    /// <summary>The studio's remote values can switch sums on and off at any time.</summary>
    protected override bool IsRebuiltWhenShown => true;

    private static EventManager Hub => EventManager.Instance;

    protected override void AddRows()
    {
        // Without an Ads instance this runs over an empty list, and the page still gets its
        // buttons and event list.
        foreach (var aggregator in Ads.UnsafeInstance?.PaidEventsAggregators ?? [])
        {
            AddAggregator(aggregator);
        }
        AddButton("Show Interstitial", ShowInterstitial);
        AddButton("Show Rewarded", ShowRewarded);
        AddLongText($"Latest {MaxPaidEventsLength} Paid Events",
            () => paidEvents.Count > 0 ? string.Join('\n', paidEvents) : "No events have been registered");
        AddButton("Clear List", paidEvents.Clear);
        // AddRows runs again on a rebuild, so the old subscription goes first; otherwise one
        // impression would be listed several times.
        Hub.OnAdPaidEvent -= OnAdPaidEvent;
        Hub.OnAdPaidEvent += OnAdPaidEvent;
    }

    private void AddAggregator(IPaidEventsAggregator aggregator)
    {
        Rows.AddHeading(aggregator.GetType().Name.Replace("PaidEventsAggregator", ""));
        AddText(aggregator is Inter25PaidEventsAggregator ? "Thresholds" : "Threshold", aggregator.PrintThreshold);
        AddLongText("Data", aggregator.PrintData);
        AddButton("Clear Data", aggregator.ClearData, shouldBeGrouped: true);
        AddButton("Force Send Event", aggregator.ForceSend, shouldBeGrouped: true);
        Rows.AddSeparator();
    }

    private void OnAdPaidEvent(HVAdType adType, long micros, string currency, string adapterName)
    {
        // At 25 entries the one at index 24, the oldest, makes room before the new one enters at
        // 0, so the list never exceeds 25.
        if (paidEvents.Count == MaxPaidEventsLength)
        {
            paidEvents.RemoveAt(MaxPaidEventsLength - 1);
        }
        paidEvents.Insert(0, $"{adType} {adapterName.StripNamespace()} {micros}");
    }

    /// <summary>An advertisement that never opened ends as well, and was not watched.</summary>
    private static void ShowInterstitial()
    {
        // Taken before the show: with 4 here, a 5 at closing means it was seen.
        var seen = Hub.ShowFullScreenBanner;
        Ads.UnsafeInstance?.Interstitial?.Show(1, new InterstitialAd.CallbackActions(
            OnAdClosed: isFast => Tell(Hub.ShowFullScreenBanner > seen, isFast, "Interstitial")));
    }

    private static void ShowRewarded()
    {
        var seen = Hub.AllRewardedVideoImpressions;
        Ads.UnsafeInstance?.Rewarded?.Show(new RewardedAd.CallbackActions(
            OnAdClosed: isFast => Tell(Hub.AllRewardedVideoImpressions > seen, isFast, "Rewarded")));
    }

    private static void Tell(bool wasWatched, bool isFast, string kind)
    {
        if (wasWatched)
        {
            NativePopups.Notify($"You watched a {(isFast ? "Fast" : "Normal")} {kind}");
        }
    }
}
