using System.Text.Json;
using Engine;

namespace Phone;

/// <summary>Hears from the attribution service, on the phone's thread.</summary>
public interface IAttributionListener
{
    /// <param name="conversionData">JSON.</param>
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);

    void OnInviteLinkGenerated(string link);

    void OnInviteLinkGeneratedFailure(string error);

    void OnOpenStoreLinkGenerated(string link);
}

/// <summary>Finds out which campaign brought the player. It needs no network for that here.</summary>
public sealed class AttributionService
{
    private const string FileName = "attribution";
    private const double UsualSeconds = 0.5;
    private const double LateSeconds = 8;

    private static readonly AppValue<AttributionService> Running = new(() => new AttributionService());

    private IAttributionListener? listener;

    public static AttributionService Instance => Running.Value;

    /// <param name="developerKey">The studio's key.</param>
    /// <param name="appId">The app's number in the store of iOS; none on Android.</param>
    /// <param name="callbacks">Hears what is found out.</param>
    public void Initialize(string developerKey, string? appId, IAttributionListener callbacks)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(AttributionService), nameof(Initialize), developerKey, appId);
        phone.Journal.Add(new PhoneCall(nameof(AttributionService), nameof(Initialize), [appId]));
        listener = callbacks;
    }

    /// <summary>From now on the service works, and tells within a second where the player comes from.</summary>
    public void Start()
    {
        Note(nameof(Start));
        var phone = Device.Current;
        var settings = phone.Settings.Attribution;
        if (listener is { } told && settings.Answer != AttributionOutcome.Silent)
        {
            phone.Thread.Post(
                () => Tell(told, settings), settings.Answer == AttributionOutcome.Late ? LateSeconds : UsualSeconds);
        }
    }

    /// <summary>Adds what ads earn to what is known of a campaign.</summary>
    public void StartRevenueModule() => Note(nameof(StartRevenueModule));

    public void SetDebug(bool isEnabled) => Note(nameof(SetDebug), isEnabled);

    /// <summary>Whether what the service tells others leaves out who the player is.</summary>
    public void AnonymizeUser(bool isAnonymous) => Note(nameof(AnonymizeUser), isAnonymous);

    /// <summary>Something that the player did and that campaigns are judged by. It may come before the start.</summary>
    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) =>
        Note(nameof(SendEvent), name, values);

    /// <summary>What one advertisement has earned. It may come before the start.</summary>
    public void LogAdRevenue(
        string network, MediationNetwork mediation, double revenue, string currency,
        IReadOnlyDictionary<string, string> more) =>
        Note(nameof(LogAdRevenue), network, mediation, revenue, currency, more);

    /// <summary>The player has seen another game of the studio. It may come before the start.</summary>
    public void RecordCrossPromotionImpression(
        string appId, string campaign, IReadOnlyDictionary<string, string> values) =>
        Note(nameof(RecordCrossPromotionImpression), appId, campaign, values);

    /// <summary>The player has chosen another game of the studio: its page in the store opens.</summary>
    public void AttributeAndOpenStore(string appId, string campaign, IReadOnlyDictionary<string, string> values)
    {
        Note(nameof(AttributeAndOpenStore), appId, campaign, values);
        Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.StorePage, appId));
    }

    private static void Tell(IAttributionListener listener, AttributionSettings settings)
    {
        switch (settings.Answer)
        {
            case AttributionOutcome.Error:
                listener.OnConversionDataFail("The attribution service does not know this app");
                break;
            case AttributionOutcome.BrokenJson:
                listener.OnConversionDataSuccess("""{"af_status":"Non-org""");
                break;
            default:
                listener.OnConversionDataSuccess(Describe(settings));
                break;
        }
    }

    private static string Describe(AttributionSettings settings)
    {
        var storage = Device.Current.Storage;
        var launches = storage.Read<Launches>(FileName);
        var isFirstLaunch = !launches.HasStarted;
        if (isFirstLaunch)
        {
            launches.HasStarted = true;
            storage.Write(FileName, launches);
        }
        return settings.Answer == AttributionOutcome.Organic
            ? JsonSerializer.Serialize(new { af_status = "Organic", is_first_launch = isFirstLaunch })
            : JsonSerializer.Serialize(new
            {
                af_status = "Non-organic",
                media_source = "simulated_network",
                campaign = settings.Campaign,
                is_first_launch = isFirstLaunch,
            });
    }

    private static void Note(string call, params object?[] arguments) =>
        Device.Current.Hear(nameof(AttributionService), call, arguments);

    private sealed class Launches
    {
        public bool HasStarted { get; set; }
    }
}
