using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>What the studio balances of advertising without a new version. A value that makes no sense refuses the
/// whole record, as one of a wrong type does.</summary>
public sealed class AdsRemoteConfigData : IJsonHooks
{
    public const string RemoteConfigKey = "AdsConfig";
    public const float DefaultInterstitialProbability = 0.8f;

    /// <summary>None leaves the choice to the app's configuration.</summary>
    public AdsData.AdsMediationType MediationType;

    public int MinDaysSinceInstall;
    public int MinGamesStartedSinceInstall;
    public int MinAppLaunchesSinceInstall;
    public float MinSecondsBetweenInterstitials = 10;
    public float NewGameInterstitialProbability = DefaultInterstitialProbability;
    public float EndGameBeforeResultsInterstitialProbability = DefaultInterstitialProbability;
    public float EndGameAfterResultsInterstitialProbability;
    public float EndRoundBeforeResultsInterstitialProbability;
    public float EndRoundAfterResultsInterstitialProbability;
    public float CloseMenuInterstitialProbability;
    public float BackToMainMenuInterstitialProbability;
    public float BackFromBackgroundInterstitialProbability;

    /// <summary>After how many events of a name an interstitial comes.</summary>
    public Dictionary<string, int> InterstitialEvents { get; set => field = value ?? []; } = [];

    /// <summary>By the event's name.</summary>
    public Dictionary<string, float> InterstitialProbabilities { get; set => field = value ?? []; } = [];

    public AdUnitData AdUnits { get; set => field = value ?? new AdUnitData(); } = new();

    /// <summary>Without the fast ones.</summary>
    public AdUnitData AmazonAdUnits { get; set => field = value ?? new AdUnitData(); } = new();

    public TimerData Timers { get; set => field = value ?? new TimerData(); } = new();

    public float GetInterstitialProbability(InterstitialShowEvent showEvent) => showEvent switch
    {
        InterstitialShowEvent.NewGame => NewGameInterstitialProbability,
        InterstitialShowEvent.EndGameBeforeResults => EndGameBeforeResultsInterstitialProbability,
        InterstitialShowEvent.EndGameAfterResults => EndGameAfterResultsInterstitialProbability,
        InterstitialShowEvent.EndRoundBeforeResults => EndRoundBeforeResultsInterstitialProbability,
        InterstitialShowEvent.EndRoundAfterResults => EndRoundAfterResultsInterstitialProbability,
        InterstitialShowEvent.CloseMenu => CloseMenuInterstitialProbability,
        InterstitialShowEvent.BackFromBackground => BackFromBackgroundInterstitialProbability,
        InterstitialShowEvent.BackToMainMenu => BackToMainMenuInterstitialProbability,
        _ => 0,
    };

    /// <summary>None when the event has no probability of its own.</summary>
    public float? GetInterstitialProbability(string eventName) =>
        InterstitialProbabilities.TryGetValue(eventName, out var probability) ? probability : null;

    void IJsonHooks.OnAfterDeserialize()
    {
        var probabilities = Enum.GetValues<InterstitialShowEvent>().Select(GetInterstitialProbability)
            .Concat(InterstitialProbabilities.Values);
        foreach (var probability in probabilities)
        {
            if (probability is not (>= 0 and <= 1))
            {
                throw new JsonException($"{probability} is no probability");
            }
        }
        if (!float.IsFinite(MinSecondsBetweenInterstitials))
        {
            throw new JsonException($"{MinSecondsBetweenInterstitials} s between interstitials are no time");
        }
    }

    /// <summary>Ids of advertisements. One that is absent leaves the app's own, an empty one switches its kind
    /// off.</summary>
    public sealed class AdUnitData
    {
        public string? Footer;
        public string? Mrec;
        public string? Interstitial;
        public string? FastInterstitial;
        public string? Rewarded;
        public string? FastRewarded;
    }
}
