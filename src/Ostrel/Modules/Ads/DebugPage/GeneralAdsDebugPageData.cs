/*
 * Fills the general section of the advertising page with test actions and live information.
 * PopulatePage adds the rows; most get a function instead of a finished text, so that the value
 * can be read again. Ads or its mediation may not exist yet, so each row copes with their absence
 * by an empty text, a message or doing nothing. The only state kept here is the timer overlay.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>What concerns all kinds of advertisements.</summary>
internal sealed class GeneralAdsDebugPageData
{
    private TimerDebugger? timerDebugger;

    public string Name => "General";

    private static BlockerActivator? Blocker => Ads.UnsafeInstance?.Blocker;

    public void PopulatePage(DebugMenuPage page)
    {
        // Amounts are in millionths of a dollar: 1,000,000 is $1, 100,000 is $0.10 and 10,000 is
        // $0.01.
        page.AddButton("Add $1 to LTV", () => SendDummyLtvEvent(1_000_000));
        page.AddButton("Add $0.1 to LTV", () => SendDummyLtvEvent(100_000), shouldBeGrouped: true);
        page.AddButton("Add $0.01 to LTV", () => SendDummyLtvEvent(10_000), shouldBeGrouped: true);
        // The toggle's new value is ignored: a press flips the blocker, and the second function
        // reads back what it really shows. Without a blocker it reads as off.
        page.Rows.AddToggle(
            "Fullscreen blocker visible", _ => Blocker?.ToggleVisibility(), () => Blocker is { IsVisible: true });
        // The overlay outlives a rebuild of the rows, so the toggle starts from whether one
        // exists.
        page.AddToggle("Show Ad Timers", timerDebugger is not null, ToggleTimerDebugger);
        page.AddLongText("", GetInfo);
        page.AddLongText("Permissions", () => Ads.UnsafeInstance?.AdsPermissions.ToString());
        page.AddLongText("Stats", GetStats);
        page.AddLongText("Configs", GetConfigs);
        page.AddText("Is test device:", () => AdsDebugPage.Mediation?.IsTestModeEnabled.ToString());
        page.AddButton("Switch test device status", SwitchTestMode);
        page.AddButton("Open Ad Debugger", AdsDebugPage.OpenAdDebugger);
    }

    /// <summary>For all who hear of it, an impression was paid.</summary>
    private static void SendDummyLtvEvent(long micros) =>
        EventManager.Instance.EmitAdPaidEvent(HVAdType.RewardedVideo, micros, "USD", "dummy");

    /// <summary>
    /// Ads.Instance is touched only when Gap is null, which means that both Ads and its mediation
    /// exist.
    /// </summary>
    private static string GetInfo() => AdsDebugPage.Gap ?? new StringBuilder()
        .AppendValue("MediationVersion", Ads.Instance.MediationVersionString)
        .AppendValue("ExtraVersion", Ads.Instance.MediationExtraVersionString)
        .AppendLine("Adapters Status").Append(KTAdmobMediation.Instance.AdaptersStatus).ToString();

    private static string GetStats() => Ads.UnsafeInstance?.Stats is not { } stats ? "" : new StringBuilder()
        .AppendValue("ImpressionsOfAllAds", stats.GetImpressionsOfAllAds())
        .AppendValue("DesiredImpressionOfAllAds", stats.GetDesiredImpressionOfAllAds())
        .AppendValue("SuccessShowRatioOfAllAds", stats.GetSuccessShowRatioOfAllAds()).AppendLine()
        .AppendValue("Cumulative LTV", stats.CumulativeLtv).ToString();

    /// <summary>
    /// The parentheses keep the heading in both cases; without them the conditional would take the
    /// joined string as part of its test.
    /// </summary>
    private static string GetConfigs() => "Interstitial Probabilities:\n"
        + (Ads.UnsafeInstance?.RemoteData is not { } remote ? "Config not yet loaded" : $"""
            NewGame: {remote.NewGameInterstitialProbability}
            EndGameBeforeResults: {remote.EndGameBeforeResultsInterstitialProbability}
            EndGameAfterResults: {remote.EndGameAfterResultsInterstitialProbability}
            BackFromBackground: {remote.BackFromBackgroundInterstitialProbability}
            CloseMenu: {remote.CloseMenuInterstitialProbability}
            EndRoundBeforeResults: {remote.EndRoundBeforeResultsInterstitialProbability}
            EndRoundAfterResults: {remote.EndRoundAfterResultsInterstitialProbability}
            BackToMainMenu: {remote.BackToMainMenuInterstitialProbability}
            """);

    private static void SwitchTestMode()
    {
        if (AdsDebugPage.Mediation is { } mediation)
        {
            // The flag is flipped first, so that the update which follows finds the new value.
            mediation.IsTestModeEnabled = !mediation.IsTestModeEnabled;
            mediation.UpdateTestDeviceStatus();
        }
    }

    private void ToggleTimerDebugger(bool isShown)
    {
        // The old overlay goes in either case, so switching on twice does not leave two of them.
        timerDebugger?.Object.Destroy();
        timerDebugger = isShown ? TimerDebugger.Create() : null;
    }
}
