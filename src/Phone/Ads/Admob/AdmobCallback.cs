namespace Phone;

/// <summary>Hands what becomes of an advertisement to the app's callback object.</summary>
internal static class AdmobCallback
{
    /// <summary>How sure the network is of what an impression has earned: 3 stands for an exact value.</summary>
    private const int Precise = 3;

    private const double Micros = 1_000_000;

    public static void Tell(this JavaProxy callback, PhoneAd ad, AdEvent what)
    {
        switch (what)
        {
            case AdEvent.Loaded:
                callback.Answer("onAdLoaded");
                break;
            case AdEvent.FailedToLoad:
                callback.Answer("onAdFailedToLoad", ad.Failure);
                break;
            case AdEvent.Opened:
                callback.Answer("onAdOpened");
                break;
            case AdEvent.Impression:
                callback.Answer("onAdImpressionRecorded");
                break;
            case AdEvent.Paid:
                var terms = ad.Terms!;
                callback.Answer("onPaidEvent", Precise, (long)Math.Round(terms.Revenue * Micros), terms.Currency);
                break;
            case AdEvent.Clicked:
                callback.Answer("onAdClicked");
                break;
            case AdEvent.RewardEarned:
                callback.Answer("onUserEarnedReward");
                break;
            case AdEvent.FailedToShow or AdEvent.Closed:
                callback.Answer("onAdClosed");
                break;
        }
    }
}
