namespace Ostrel;

/// <summary>The moments in a game at which a full-screen advertisement may come.</summary>
public enum InterstitialShowEvent
{
    NewGame,
    EndGameBeforeResults,
    EndGameAfterResults,
    EndRoundBeforeResults,
    EndRoundAfterResults,
    CloseMenu,
    BackFromBackground,
    BackToMainMenu,
}

/// <summary>Counts events that have no probability of their own, and tells when one has come often enough for an
/// interstitial.</summary>
public sealed class CustomInterstitialShowEvents(Dictionary<string, int> targetCounters)
{
    public const string DataKey = "CustomInterstitialShowEvents";

    private readonly Data cache = DataCache.LoadDataOrNone<Data>(DataKey) ?? new Data();

    /// <summary>After how many events of a name an interstitial comes.</summary>
    public Dictionary<string, int> TargetEventCounters { get; set; } = targetCounters;

    /// <summary>Since the last interstitial.</summary>
    public IReadOnlyDictionary<string, int> EventCounters => cache.EventCounters;

    /// <summary>Until this is called, counts last only until the advertisements are built anew.</summary>
    public void SaveData() => DataCache.SaveData(DataKey, cache, storeId: true);

    /// <summary>Counts the event; true when it is time for an interstitial.</summary>
    public bool RegisterEvent(string eventName)
    {
        if (!TargetEventCounters.TryGetValue(eventName, out var target))
        {
            return false;
        }
        var count = cache.EventCounters.GetValueOrDefault(eventName) + 1;
        var isDue = count >= target;
        cache.EventCounters[eventName] = isDue ? 0 : count;
        return isDue;
    }

    public sealed class Data
    {
        public Dictionary<string, int> EventCounters { get; set => field = value ?? []; } = [];
    }
}
