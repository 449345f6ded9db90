/*
 * Keeps two counters per kind of advertisement and one running sum of revenue, in memory and in
 * DataCache. The constructor fills the counters from an old file if one can be taken over,
 * otherwise from the cache, and on request subscribes to EventManager, whose events then drive the
 * Register methods and the sum. Each change is written out at once, so memory and cache move
 * together. The ratios are worked out from the counters when asked for.
 */
using System.Text.Json;
using Engine;
using OldCounts = Ostrel.OldHVCustomEvents.SerializableDictionary<Ostrel.HVAdType, int>;

namespace Ostrel;

/// <summary>Counts over a player's lifetime: how often an advertisement was wanted, how often one opened, and what all
/// of them have earned.</summary>
public sealed class AdsStats
{
    public const string DesiredImpressionsPrefs = "desired_impressions_data";
    public const string ImpressionsPrefs = "impressions_data";
    public const string CumulativeLtvKey = "cumulative_ltv";

    private readonly Dictionary<HVAdType, int> desiredImpressionsByAdType;
    private readonly Dictionary<HVAdType, int> impressionsByAdType;
    /// <summary>
    /// Read once, when the object is made; later reads use this field, so a change made to the
    /// cache elsewhere goes unnoticed here.
    /// </summary>
    private long _cumulativeLtv = DataCache.GetLong(CumulativeLtvKey);

    public AdsStats(bool shouldRegisterEvents)
    {
        desiredImpressionsByAdType = Load(DesiredImpressionsPath, DesiredImpressionsPrefs);
        impressionsByAdType = Load(ImpressionsPath, ImpressionsPrefs);
        if (shouldRegisterEvents)
        {
            AttachEvents(EventManager.Instance);
        }
    }

    /// <summary>Where earlier versions kept the counts.</summary>
    public static string DesiredImpressionsPath => PathOf("desiredImpressionsData.json");

    /// <inheritdoc cref="DesiredImpressionsPath"/>
    public static string ImpressionsPath => PathOf("impressionsData.json");

    /// <summary>In millionths, whatever the currencies.</summary>
    public long CumulativeLtv
    {
        get => _cumulativeLtv;
        // Sets the field and stores the same value in one step. Adding to the sum means reading it
        // and assigning the result, as the paid event does.
        set => DataCache.SaveLong(CumulativeLtvKey, _cumulativeLtv = value);
    }

    public void RegisterDesiredImpressionOfAdType(HVAdType adtype)
    {
        // The getter gives 0 for a kind without an entry, such as Banner, which Load does not
        // seed; its first registration therefore stores 1.
        desiredImpressionsByAdType[adtype] = GetTotalDesiredImpressionsOfAdType(adtype) + 1;
        Save(DesiredImpressionsPrefs, desiredImpressionsByAdType);
    }

    public void RegisterImpressionOfAdType(HVAdType adtype)
    {
        impressionsByAdType[adtype] = GetTotalImpressionsOfAdType(adtype) + 1;
        Save(ImpressionsPrefs, impressionsByAdType);
    }

    public int GetTotalDesiredImpressionsOfAdType(HVAdType adType) =>
        desiredImpressionsByAdType.GetValueOrDefault(adType);

    public int GetTotalImpressionsOfAdType(HVAdType adType) => impressionsByAdType.GetValueOrDefault(adType);

    public int GetDesiredImpressionOfAllAds() => desiredImpressionsByAdType.Values.Sum();

    public int GetImpressionsOfAllAds() => impressionsByAdType.Values.Sum();

    /// <summary>Which part of the wanted advertisements opened; 0 when none did.</summary>
    public float GetSuccessShowRatioOfAdType(HVAdType adType) =>
        GetRatio(GetTotalImpressionsOfAdType(adType), GetTotalDesiredImpressionsOfAdType(adType));

    /// <inheritdoc cref="GetSuccessShowRatioOfAdType"/>
    public float GetSuccessShowRatioOfAllAds() => GetRatio(GetImpressionsOfAllAds(), GetDesiredImpressionOfAllAds());

    /// <summary>
    /// Clears both counters of the kind, since its ratio needs the pair to start together. The
    /// totals over all kinds shrink with it: with 30 wanted, 10 of them of this kind, 20 remain.
    /// Earnings are left alone.
    /// </summary>
    public void ResetShowRatioOfAdType(HVAdType adType)
    {
        impressionsByAdType[adType] = desiredImpressionsByAdType[adType] = 0;
        Save(ImpressionsPrefs, impressionsByAdType);
        Save(DesiredImpressionsPrefs, desiredImpressionsByAdType);
    }

    private static string PathOf(string file) => Path.Combine(Game.Current.App.DataFolder, file);

    /// <summary>
    /// The cast keeps the division from being done in whole numbers: 3 shown of 4 wanted gives 0.75
    /// instead of 0. A zero on either side gives 0, which also avoids dividing by zero. Nothing
    /// caps the result, so 5 of 4 gives 1.25.
    /// </summary>
    private static float GetRatio(int shown, int desired) => shown > 0 && desired > 0 ? (float)shown / desired : 0;

    /// <summary>
    /// Only interstitials and rewarded videos are counted from events; other kinds need a direct
    /// call to the Register methods. The handlers hold this object, so it lives at least as long as
    /// they stay subscribed. A negative amount leaves the revenue sum unchanged.
    /// </summary>
    private void AttachEvents(EventManager events)
    {
        events.OnDesiredImpressionInterstitial += () => RegisterDesiredImpressionOfAdType(HVAdType.Interstitial);
        events.OnDesiredImpressionRewardedVideo += () => RegisterDesiredImpressionOfAdType(HVAdType.RewardedVideo);
        events.OnImpressionInterstitial += () => RegisterImpressionOfAdType(HVAdType.Interstitial);
        events.OnImpressionRewardedVideo += () => RegisterImpressionOfAdType(HVAdType.RewardedVideo);
        // At the highest number that there is, it stays.
        events.OnAdPaidEvent += (_, valueMicros, _, _) =>
            CumulativeLtv = Math.Max(CumulativeLtv, CumulativeLtv + valueMicros);
    }

    /// <summary>Counts are stored under the names of the kinds, which have outlived their numbers' types.</summary>
    private static void Save(string key, Dictionary<HVAdType, int> counts) => DataCache.SaveData(
        key, counts.ToDictionary(count => count.Key.ToString(), count => count.Value), storeId: true);

    /// <summary>
    /// Starts from zeros for three kinds, then lets an old file win over the cache. Entries
    /// overwrite the zeros, so a kind missing from the source keeps its 0.
    /// </summary>
    private static Dictionary<HVAdType, int> Load(string oldPath, string key)
    {
        var counts = new Dictionary<HVAdType, int>
        {
            [HVAdType.Interstitial] = 0,
            [HVAdType.MediumRect] = 0,
            [HVAdType.RewardedVideo] = 0,
        };
        if (File.Exists(oldPath) && TakeOverFile(oldPath, key, counts))
        {
            return counts;
        }
        foreach (var (name, count) in DataCache.LoadDataOrNone<Dictionary<string, int>>(key) ?? [])
        {
            // A name that no longer matches a kind is skipped, and the next Save, which writes
            // only the kinds in memory, drops it from the cache.
            if (Enum.TryParse<HVAdType>(name, out var type))
            {
                counts[type] = count;
            }
        }
        return counts;
    }

    private static bool TakeOverFile(string path, string key, Dictionary<HVAdType, int> counts) =>
        OldFile.TakeOver(path, text =>
        {
            // Returning here leaves the counts at their zeros and writes nothing to the cache.
            if (text == "")
            {
                return;
            }
            var old = DataCache.Deserialize<OldCounts>(text) ?? throw new JsonException("It holds nothing");
            foreach (var (type, count) in old.Map)
            {
                counts[type] = count;
            }
            // Stores the merged counts under the new key, in the form that Load reads when there
            // is no old file.
            Save(key, counts);
        });
}
