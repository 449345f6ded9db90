/*
 * Lists named states that show the phone's and the library's own windows over the game: notices,
 * questions, purchases, advertisements, updates and the leaderboard. An entry's action runs when
 * the state is shown, and several first put the simulated device or a service into the condition
 * that the window needs. The purchases need time, so they run as the BuyMegaPack routine on
 * GameManager, which must therefore be in the scene. Most texts come from the localization through
 * Text.
 */
using Engine;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>What the phone and the library show over the game.</summary>
internal sealed class PhoneScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("phone-notice", _ => NativePopups.Notify(Name, Text("FailOpenEmailComposer"), Text("ok"), null)),
        new("phone-notice-long", _ => NativePopups.Notify(
            Text("ma_legal_privacy"), string.Join("\n\n", Enumerable.Repeat(Text("gdpr_text"), 8)), Text("ok"), null)),
        new("phone-disk-full", _ => DiskNotice.Show(isFull: true)),
        new("phone-question", _ => NativePopups.Question(
            Name, Text("NewGameQuestion"), Text("yes"), null, Text("no"), null)),
        new("phone-input", _ => NativePopups.Input(
            Text("RatingFeedback"), Text("RatingFeedbackText"), Text("ma_app_rating_feedback_hint"),
            Text("ma_app_rating_submit"), null, Text("Cancel"), null)),
        new("phone-rating", _ => AppRatingModule.Instance!.ShowNativeRatingPopup()),
        new("phone-consent", _ => ConsentBridge.Instance.ShowPrivacyOptionsForm(null, null)),
        new("phone-share", _ =>
        {
            // Emptied before sharing, so that Share finds no installed app on the device.
            Device.Current.Settings.Apps.InstalledApps.Clear();
            ShareManager.Instance.Share();
        }),
        new("phone-email", _ => Native.OpenNativeEmailComposer(
            "help@tilehearth.example", Text("RatingFeedback"), Text("RatingContactUsBody"))),
        new("phone-store-page", _ => DeviceApps.OpenInNativeStore("example.tilehearth.kitewick")),
        new("phone-link", _ => Native.OpenUrl(
            "https://tilehearth.example/terms?language=en&version=1.0.0&from=settings&theme=garden")),
        new("phone-purchase", _ => GameManager.Get!.StartRoutine(BuyMegaPack())),
        new("phone-purchase-declined", _ =>
        {
            // Must be set before the routine starts, since the purchase is to meet this failure.
            Phone.Device.Current.Settings.Purchasing.PurchaseFailure = Phone.PurchaseFailureReason.PaymentDeclined;
            GameManager.Get!.StartRoutine(BuyMegaPack());
        }),
        new("phone-video", _ => Ads.Instance.Rewarded!.Show(null, null)),
        new("phone-video-question", _ => Ads.Instance.Rewarded!.Show(
            new RewardedAd.CallbackActions(OnAdShown: _ => Device.Current.Screen.Top!.GoBack()))),
        new("phone-advertisement", _ =>
        {
            // The ban is lifted first, as it would otherwise hold back the interstitial that is
            // shown next.
            AdVisibilityBanManager.RemoveBan(HVAdType.Interstitial, ScreenScene.InterstitialBan);
            Ads.Instance.Interstitial!.Show(1, default(Action));
        }),
        new("phone-banner", _ => Ads.Instance.Footer!.Show()),
        new("phone-reminder", _ => NotificationService.Instance.Show(new Notification
        {
            FireTime = 0, Title = Text("local_notification_title"), Body = Text("local_notification_1"), SmallIcon = "",
            LargeIcon = "",
        })),
        new("phone-reminder-question", _ =>
        {
            // Sets the stored answer to Dismissed before asking, so an earlier answer does not
            // decide what Ask does.
            PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Dismissed);
            PermissionService.Instance.Ask(PermissionService.PostNotifications, _ => { });
        }),
        new("phone-update", _ => UpdateService.Instance.StartFlexible()),
        new("phone-update-now", _ =>
        {
            // Starting puts the offer on top of the screen, and the next step accepts it. The cast
            // fails if anything else lies on top.
            UpdateService.Instance.StartImmediate();
            ((UpdateOffer)Device.Current.Screen.Top!).Accept();
        }),
        new("phone-update-restart", _ =>
        {
            // Complete finishes an update that is under way, so the device must report one first.
            Device.Current.Settings.Updates.Availability = UpdateAvailability.InProgress;
            UpdateService.Instance.Complete();
        }),
        new("phone-leaderboard-question", _ => LeaderboardManager.Instance.SignIn(null, null)),
        new("phone-leaderboard", _ =>
        {
            var leaderboards = LeaderboardManager.Instance;
            // SignIn puts a question on the screen, and the Accept after this call answers it;
            // only then does the callback run.
            leaderboards.SignIn(null, () =>
            {
                // Submitted before the leaderboard opens, so that there is a score to show.
                leaderboards.SubmitScore("", 36150);
                leaderboards.ShowNativeLeaderboard(
                    "", LeaderboardTimeScope.Weekly, LeaderboardUserScope.Public, null, null);
            });
            ((PhoneQuestion)Device.Current.Screen.Top!).Accept();
        }),
        new("phone-status-bar", _ => new StatusBarAndroid.Applier().SetStatusBarVisibility(true).Apply()),
        new("tracking", _ => new EditorAttProvider().ShowAttPopup()),
    ];

    private static string Name => LocalizationController.ProductName;

    /// <summary>Opens the store. The market behind it starts with the rest of the library, later than the
    /// level.</summary>
    private static IEnumerator<Wait?> BuyMegaPack()
    {
        // The store is opened at once, while the purchase itself waits for the market.
        var events = MahjongEventsManager.Get!;
        events.OnStoreOpen("", events);
        // While there is no MarketManager yet, the comparison is null with Ready, which is false,
        // so the wait goes on. It has no time limit: if the market never becomes ready, the
        // purchase is never started.
        yield return Wait.Until(() => MarketManager.Instance?.Market.Status == ModuleStatus.Ready);
        // The wait can end only with an instance present, hence no null check here.
        MarketManager.Instance!.Market.PurchaseProduct("com.tessaro.mahjong.megapack");
    }

    /// <summary>
    /// Looked up at the call, so a state shows the text as the localization has it when the state
    /// is shown.
    /// </summary>
    private static string Text(string key) => LocalizationController.Get(key);
}
