using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>What the phone shows over the game, one scene for each state.</summary>
internal static class PhoneScenes
{
    public static IReadOnlyDictionary<string, Action> All { get; } = new Dictionary<string, Action>
    {
        ["notice"] = () => NativePopups.Notify(Name, Text("FailOpenEmailComposer"), Text("ok"), null),
        ["notice-long"] = () => NativePopups.Notify(
            Text("ma_legal_privacy"), string.Join("\n\n", Enumerable.Repeat(Text("gdpr_text"), 8)), Text("ok"), null),
        ["question"] = () => NativePopups.Question(
            Name, Text("NewGameQuestion"), Text("yes"), null, Text("no"), null),
        ["input"] = () => NativePopups.Input(
            Text("RatingFeedback"), Text("RatingFeedbackText"), Text("ma_app_rating_feedback_hint"),
            Text("ma_app_rating_submit"), null, Text("Cancel"), null),
        ["rating"] = () => AndroidAppRating.ShowRatingDialog(
            string.Format(null, Text("kt_android_rating_popup_enjoying_title"), Name),
            Text("kt_android_rating_popup_enjoying_message"), Text("kt_android_rating_popup_enjoying_positive_button"),
            Text("kt_android_rating_popup_enjoying_negative_button"),
            Text("kt_android_rating_popup_enjoying_neutral_button"), new RatingDialogListener()),
        ["consent"] = () => ConsentBridge.Instance.ShowPrivacyOptionsForm(null, null),
        ["share"] = () => ShareDialog.ShareMessage(
            LocalizationController.Get("ma_share_message_1", null, L.Param("{app_name}", Name))!),
        ["email"] = () => Native.OpenNativeEmailComposer(
            "help@tilehearth.example", Text("RatingFeedback"), Text("RatingContactUsBody")),
        ["store-page"] = () => DeviceApps.OpenInNativeStore("example.tilehearth.kitewick"),
        ["link"] = () => Native.OpenUrl(
            "https://tilehearth.example/terms?language=en&version=1.0.0&from=settings&theme=garden"),
        ["purchase"] = () => GameManager.Get!.StartRoutine(BuyMegaPack()),
        ["video"] = () => Ads.Instance.Rewarded!.Show(null, null),
        ["video-question"] = () => Ads.Instance.Rewarded!.Show(
            new RewardedAd.CallbackActions(OnAdShown: _ => Phone.Device.Current.Screen.Top!.GoBack())),
        ["advertisement"] = () =>
        {
            AdVisibilityBanManager.RemoveBan(HVAdType.Interstitial, ScreenScene.InterstitialBan);
            Ads.Instance.Interstitial!.Show(1, default(Action));
        },
        ["banner"] = () => Ads.Instance.Footer!.Show(),
        ["status-bar"] = () => new StatusBarAndroid.Applier().SetStatusBarVisibility(true).Apply(),
    };

    private static string Name => LocalizationController.ProductName;

    /// <summary>Opens the store. The market behind it starts with the rest of the library, later than the
    /// level.</summary>
    private static IEnumerator<Wait?> BuyMegaPack()
    {
        var events = MahjongEventsManager.Get!;
        events.OnStoreOpen("", events);
        yield return Wait.Until(() => MarketManager.Instance?.Market.Status == ModuleStatus.Ready);
        MarketManager.Instance!.Market.PurchaseProduct("com.tessaro.mahjong.megapack");
    }

    private static string Text(string key) => LocalizationController.Get(key);
}
