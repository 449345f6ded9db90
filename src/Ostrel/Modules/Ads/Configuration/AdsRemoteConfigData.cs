/*
 * Holds the advertising settings that are read from JSON, with the values that apply where the
 * JSON is silent. After reading, OnAfterDeserialize drops named probabilities outside 0 to 1, and
 * the property setters turn null into an empty object, so readers need no null checks there.
 * ConfigurationHandler lays the ids in AdUnits and AmazonAdUnits over the app's own. A probability
 * is asked for in two ways: one of the fixed moments yields a number, while an event given by name
 * may have none.
 */
using System.ComponentModel.DataAnnotations;
using Engine;

namespace Ostrel;

/// <summary>What the studio balances of advertising without a new version.</summary>
public sealed class AdsRemoteConfigData : IJsonHooks
{
    public const string RemoteConfigKey = "AdsConfig";
    public const float DefaultInterstitialProbability = 0.8f;

    /// <summary>None leaves the choice to the app's configuration.</summary>
    public AdsData.AdsMediationType MediationType;

    public int MinDaysSinceInstall;
    public int MinGamesStartedSinceInstall;
    public int MinAppLaunchesSinceInstall;

    /// <summary>
    /// Admits negative numbers as well; infinities and NaN lie outside the range.
    /// </summary>
    [Range(float.MinValue, float.MaxValue)]
    public float MinSecondsBetweenInterstitials = 10;

    [Range(0f, 1f)]
    public float NewGameInterstitialProbability = DefaultInterstitialProbability;
    [Range(0f, 1f)]
    public float EndGameBeforeResultsInterstitialProbability = DefaultInterstitialProbability;
    /// <summary>
    /// Without an initial value this probability and those below start at 0, unlike the two above,
    /// which start at 0.8.
    /// </summary>
    [Range(0f, 1f)]
    public float EndGameAfterResultsInterstitialProbability;
    [Range(0f, 1f)]
    public float EndRoundBeforeResultsInterstitialProbability;
    [Range(0f, 1f)]
    public float EndRoundAfterResultsInterstitialProbability;
    [Range(0f, 1f)]
    public float CloseMenuInterstitialProbability;
    [Range(0f, 1f)]
    public float BackToMainMenuInterstitialProbability;
    [Range(0f, 1f)]
    public float BackFromBackgroundInterstitialProbability;

    /// <summary>After how many events of a name an interstitial comes.</summary>
    public Dictionary<string, int> InterstitialEvents { get; set => field = value ?? []; } = [];

    /// <summary>By the event's name.</summary>
    public Dictionary<string, float> InterstitialProbabilities { get; set => field = value ?? []; } = [];

    /// <summary>
    /// A JSON null becomes an object whose ids are all absent, so FillConfig can read its fields
    /// directly and falls back to the app's ids.
    /// </summary>
    public AdUnitData AdUnits { get; set => field = value ?? new AdUnitData(); } = new();

    /// <summary>Without the fast ones.</summary>
    public AdUnitData AmazonAdUnits { get; set => field = value ?? new AdUnitData(); } = new();

    public TimerData Timers { get; set => field = value ?? new TimerData(); } = new();

    /// <summary>
    /// A moment without an arm here gets 0 and raises no error, so a new member of
    /// InterstitialShowEvent needs its own line.
    /// </summary>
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

    /// <summary>
    /// The Range attributes above judge single fields and do not reach the values inside a
    /// dictionary, so those are checked here.
    /// </summary>
    void IJsonHooks.OnAfterDeserialize()
    {
        foreach (var (name, probability) in InterstitialProbabilities)
        {
            // Both ends are kept: 0 and 1 stay, while 1.2 and -0.1 go. The negated pattern also
            // catches NaN, which fails both comparisons; a test for below 0 or above 1 would let
            // it through.
            if (probability is not (>= 0 and <= 1))
            {
                Debug.LogWarning($"[ADS] {probability} is no probability for \"{name}\"");
                // Dictionary allows Remove during its own enumeration, whereas adding a key here
                // would make the loop throw. Afterwards the event has no probability, and the
                // lookup by name returns null.
                InterstitialProbabilities.Remove(name);
            }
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

public static class AdsConstants
{
    public const decimal DollarsToMicroDollars = 1_000_000;
    /// <summary>
    /// Decimal keeps the factor exact: 250,000 micros times 0.000001 is 0.25, without binary
    /// rounding.
    /// </summary>
    public const decimal MicroDollarsToDollars = 0.000001m;

    /// <summary>What the reports of revenue call the mediations.</summary>
    public static readonly IReadOnlyDictionary<AdsData.AdsMediationType, string> AdPlatformMap =
        new Dictionary<AdsData.AdsMediationType, string>
        {
            [AdsData.AdsMediationType.Admob] = "AdMob",
            [AdsData.AdsMediationType.Max] = "Max",
        };

    /// <summary>For developers.</summary>
    public static string PrintMicros(decimal micros) => $"{micros:#} (${micros * MicroDollarsToDollars:0.00})";
}
