using System.Numerics;
using Engine;

namespace Phone;

/// <summary>
/// The advertising service. It shows a card in place of an advertisement and tells what becomes of it, always in a
/// later frame and on the phone's own thread.
/// </summary>
public static class AdNetwork
{
    /// <summary>How long the app waits for a video that never arrives.</summary>
    private const double TimeOutSeconds = 5;

    /// <summary>False when there is nothing to show; then nothing will be told.</summary>
    public static bool ShowRewardedVideo(Action<AdEvent> tell)
    {
        var phone = Device.Current;
        var supply = phone.Settings.Ads.RewardedVideos;
        phone.Calls.Add(nameof(AdNetwork), nameof(ShowRewardedVideo), supply);
        switch (supply)
        {
            case VideoSupply.None:
                return false;
            case var _ when !phone.Settings.Network.IsOnline:
                Tell(AdEvent.NoInternet);
                break;
            case VideoSupply.TimesOut:
                Tell(AdEvent.TimedOut, TimeOutSeconds);
                break;
            case VideoSupply.Fails:
                Tell(AdEvent.Failed);
                break;
            default:
                new FullScreenAd(isRewarded: true, tell).Open();
                break;
        }
        return true;

        void Tell(AdEvent what, double afterSeconds = 0) => phone.Thread.Post(() => tell(what), afterSeconds);
    }

    /// <summary>False when there is nothing to show; then nothing will be told.</summary>
    public static bool ShowInterstitial(Action<AdEvent> tell)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(AdNetwork), nameof(ShowInterstitial), phone.Settings.Ads.ShowsInterstitials);
        if (!phone.Settings.Ads.ShowsInterstitials || !phone.Settings.Network.IsOnline)
        {
            return false;
        }
        new FullScreenAd(isRewarded: false, tell).Open();
        return true;
    }

    /// <summary>Shows a small advertisement of 300 by 250 dp beside the app's own screens; false when there is
    /// none.</summary>
    /// <param name="center">A point of the display.</param>
    public static bool ShowMediumRectangle(Vector2 center)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(AdNetwork), nameof(ShowMediumRectangle), center);
        return ShowBanner(AdKind.Mrec, card => card.PutAt(
            center.X - card.Size.X / 2, Game.Current.Display.Height - center.Y - card.Size.Y / 2));
    }

    public static void HideMediumRectangle() => Hide(AdKind.Mrec);

    /// <summary>Shows a small advertisement at the lower edge of the display; false when there is none.</summary>
    public static bool ShowBanner()
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(AdNetwork), nameof(ShowBanner), phone.Settings.Network.IsOnline);
        return ShowBanner(AdKind.Footer, strip => strip.PutOnBottom());
    }

    public static void HideBanner() => Hide(AdKind.Footer);

    private static bool ShowBanner(AdKind kind, Action<PhoneBanner> place)
    {
        Hide(kind);
        if (Device.Current.Settings.Network.IsOnline)
        {
            var banner = new PhoneBanner(kind, _ => { }) { IsLoaded = true };
            place(banner);
            banner.Show();
        }
        return Device.Current.Settings.Network.IsOnline;
    }

    private static void Hide(AdKind kind) => Device.Current.Screen.FindBanner(kind)?.Hide();
}
