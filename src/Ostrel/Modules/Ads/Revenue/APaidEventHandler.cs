namespace Ostrel;

/// <summary>Reports what the advertisements of one unit earn. The network tells the sum of an impression and the
/// adapter that served it at different times: each sum is reported once, with one adapter, when both are
/// known.</summary>
public abstract class APaidEventHandler(
    PaidEventsSender paidEventsSender, APaidEventHandler.IPaidEventsSender sender, Func<int> impressionCounterFunc)
{
    /// <summary>How the hub and the reports call the kinds. Fast advertisements are reported by the unit that asked for
    /// them, as its own.</summary>
    private static readonly Dictionary<AdvertisementType, (HVAdType Type, string Text)> HvAdTypeMap = new()
    {
        [AdvertisementType.Banner] = (HVAdType.Banner, "banner"),
        [AdvertisementType.MediumRect] = (HVAdType.MediumRect, "medium_rect"),
        [AdvertisementType.Interstitial] = (HVAdType.Interstitial, "interstitial"),
        [AdvertisementType.Rewarded] = (HVAdType.RewardedVideo, "rewarded_video"),
    };

    /// <summary>No impression was ever worth a million of any currency.</summary>
    private const long MostMicros = 1_000_000 * (long)AdsConstants.DollarsToMicroDollars;

    private (long Micros, string Currency)? _cachedData;
    private string? _adapterName;

    /// <summary>The unit whose advertisements are paid.</summary>
    public interface IPaidEventsSender
    {
        AdvertisementType AdType { get; }
    }

    public abstract string AdUnitId { get; }

    /// <summary>An impression was paid. This takes the place of one that still waits for its adapter.</summary>
    public void TrySendEvent(long microDollars, string currency)
    {
        if (microDollars is <= 0 or > MostMicros)
        {
            Debug.LogWarning(
                $"[LTV] Skipped aggregating a paid event for {microDollars} micro$ from {AdUnitId} ({sender.AdType}).");
            return;
        }
        _cachedData = (microDollars, currency);
        TrySendEvent();
    }

    /// <summary>An advertisement has loaded.</summary>
    public void TrySendEvent(string adapterName)
    {
        _adapterName = adapterName;
        TrySendEvent();
    }

    public void TrySendEvent()
    {
        if (_cachedData is not var (micros, currency) || _adapterName is not { } adapter)
        {
            return;
        }
        (_cachedData, _adapterName) = (null, null);
        var (type, text) = HvAdTypeMap[sender.AdType];
        paidEventsSender.SendLtvEvent(micros, currency, text, AdUnitId, adapter, impressionCounterFunc());
        EventManager.Instance.EmitAdPaidEvent(type, micros, currency, adapter);
    }
}

/// <summary>For the units whose id never changes.</summary>
public sealed class BannerAdPaidEventHandler(
    PaidEventsSender paidEventsSender, APaidEventHandler.IPaidEventsSender sender, string adUnitId,
    Func<int> impressionCounterFunc) : APaidEventHandler(paidEventsSender, sender, impressionCounterFunc)
{
    public override string AdUnitId => adUnitId;
}

/// <summary>For the units that make a client for each load: the current one's id counts.</summary>
public sealed class FullscreenAdPaidEventHandler(
    PaidEventsSender paidEventsSender, APaidEventHandler.IPaidEventsSender sender, Func<string>? adUnitIdResolver,
    Func<int> impressionCounterFunc) : APaidEventHandler(paidEventsSender, sender, impressionCounterFunc)
{
    public override string AdUnitId => adUnitIdResolver?.Invoke() ?? "";
}
