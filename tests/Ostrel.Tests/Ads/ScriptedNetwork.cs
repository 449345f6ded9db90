/*
 * Plays an advertising network for the tests: units are built around clients that load, fail, open
 * or close only when a test calls them. Hub events, callbacks, load requests and the ad reports
 * sent to analytics end up in one list, in the order they happened, and Take hands that list over
 * and empties it. The tests create the game before the network, because the constructor hooks into
 * EventManager.Instance and the reports already sent are counted at that moment.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

/// <summary>Serves units with clients that do what a test says, and notes in one list what everybody hears.</summary>
internal sealed class ScriptedNetwork
{
    private readonly List<string> heard = [];
    /// <summary>
    /// Number of reports already dealt with. It starts at the present count, so reports from before
    /// this object was made are not heard.
    /// </summary>
    private int reports = Reports.Length;

    public ScriptedNetwork()
    {
        // The prefix keeps these lines apart from a wrapper's own notes: "hub: reward" does not
        // start with "reward", and the filter Own in WrapperTests relies on that.
        var hub = EventManager.Instance;
        hub.OnRewardedVideoReady += () => Note("hub: ready");
        hub.OnShowFullScreenBanner += () => Note("hub: show");
        hub.OnCloseFullScreenBanner += () => Note("hub: close");
        hub.OnImpressionInterstitial += () => Note("hub: interstitial");
        hub.OnImpressionRewardedVideo += () => Note("hub: video");
        hub.OnImpressionFastRewardedVideo += () => Note("hub: fast video");
        hub.OnImpressionBanner += () => Note("hub: banner");
        hub.OnRewardUser += () => Note("hub: reward");
        hub.OnRewardCancelled += () => Note("hub: cancelled");
        hub.OnAdPaidEvent += (type, value, currency, adapter) => Note($"hub: {type} {value} {currency} {adapter}");
    }

    /// <summary>The client that was made last.</summary>
    public ScriptedClient Client { get; private set; } = null!;

    public int Clients { get; private set; }

    public PaidEventsSender Revenue { get; } = new(new SceneObject("revenue"), RemoteConfig.Instance, "1.0");

    public static IMediator<ICoreEvent> Bus => MediatorLocator.Resolve<ICoreEvent>()!;

    /// <summary>
    /// The comma ends the event's name, so an event whose name merely begins with hv_ads is left
    /// out.
    /// </summary>
    private static string[] Reports => ReportingGame.Firebase.Where(sent => sent.StartsWith("hv_ads,")).ToArray();

    public IBannerUnit AddFooter(float refreshTime = 15, float tryAgainTime = 10) => FooterUnit.Create(
        new FooterUnit.CtorData(Create("footer"), Revenue, Bus, refreshTime, tryAgainTime));

    public IMrecUnit AddMrec() =>
        MrecUnit.Create(new MrecUnit.CtorData(Create("mrec"), Revenue, Bus, 60, 10));

    public IInterstitialUnit AddInterstitial(bool isFast = false) => InterstitialUnit.Create(Fullscreen(isFast));

    public IRewardedUnit AddRewarded(bool isFast = false) => RewardedUnit.Create(Fullscreen(isFast));

    /// <summary>
    /// A method group cannot leave out an optional parameter, so Create is passed as it is where
    /// two ids come in and through a lambda where only one does.
    /// </summary>
    public AdsFactory CreateFactory() =>
        new AdsFactory(new(FooterUnit.Create, MrecUnit.Create, InterstitialUnit.Create, RewardedUnit.Create))
            .AppendClientData(new(Create, Create, Create, id => Create(id), Create, id => Create(id)));

    public void Note(string what)
    {
        // Reports sent before this note are fetched first; otherwise they would stand behind it in
        // the list.
        Collect();
        heard.Add(what);
    }

    /// <summary>What was heard since the last time.</summary>
    public string[] Take()
    {
        Collect();
        var all = heard.ToArray();
        heard.Clear();
        return all;
    }

    public InterstitialUnit.CallbackActions ForInterstitial(string caller = "") => new(
        isFast => Note($"{caller}shown {isFast}"), isFast => Note($"{caller}closed {isFast}"),
        () => Note($"{caller}requested"), () => Note($"{caller}loaded"),
        (cause, error) => Note($"{caller}failed {cause} {error}"));

    public RewardedUnit.CallbackActions ForVideo(string caller = "") => new(
        isFast => Note($"{caller}shown {isFast}"), () => Note($"{caller}reward"), () => Note($"{caller}cancelled"),
        isFast => Note($"{caller}closed {isFast}"), () => Note($"{caller}requested"), () => Note($"{caller}loaded"),
        (cause, error) => Note($"{caller}failed {cause} {error}"));

    /// <summary>
    /// The maker of fast clients is null for a regular unit. A client comes into being when the
    /// unit calls a maker, so Client can change in the middle of a test.
    /// </summary>
    private FullscreenUnit.CtorData Fullscreen(bool isFast) => new(
        () => Create("regular"), isFast ? () => Create("fast") : null, Revenue, Bus, 10,
        () => Note("audio"));

    private ScriptedClient Create(string id, string amazonId = "")
    {
        Clients++;
        return Client = new ScriptedClient(id, Note);
    }

    private void Collect()
    {
        // Takes the reports from the index in the counter onwards and keeps only the values of
        // type and event: "hv_ads, [type: a, event: b, x: c]" becomes "a b". The reports must not
        // have become fewer since the last call, or the range would throw.
        var all = Reports;
        heard.AddRange(all[reports..].Select(sent =>
            string.Join(' ', sent.Split(['[', ',']).Where(part => part.Contains("type:") || part.Contains("event:"))
                .Select(part => part.Split(": ")[1]))));
        reports = all.Length;
    }
}

/// <summary>An advertisement of any kind.</summary>
internal sealed class ScriptedClient(string id, Action<string> note) : IMrecAdClient, IRewardedAdClient
{
    private bool isLoaded;

    public event Action? OnAdLoaded;
    public event Action<string>? OnAdFailedToLoad;
    public event Action<long, string>? OnPaidEvent;
    public event Action? OnAdOpening;
    public event Action? OnAdClicked;
    public event Action? OnAdImpressionRecorded;
    public event Action? OnAdClosed;
    public event Action? OnUserEarnedReward;

    public string AdUnitId => id;
    public string AmazonAdUnitId => "";
    public int Loads { get; private set; }
    public bool IsVisible { get; private set; }
    public bool IsDestroyed { get; private set; }
    public (int X, int Y) Place { get; private set; }

    public void Load()
    {
        // Set before the event is raised, so that a listener who asks IsLoaded at once gets true.
        isLoaded = true;
        OnAdLoaded?.Invoke();
    }

    public void Fail() => OnAdFailedToLoad?.Invoke("no fill");

    public void Pay(long value) => OnPaidEvent?.Invoke(value, "EUR");

    public void Open() => OnAdOpening?.Invoke();

    public void Click() => OnAdClicked?.Invoke();

    public void Impress() => OnAdImpressionRecorded?.Invoke();

    public void Earn() => OnUserEarnedReward?.Invoke();

    public void Close() => OnAdClosed?.Invoke();

    public string GetMediationAdapterClassName() => $"{id}.Adapter";

    public void LoadAd()
    {
        // The request is only counted and noted; the answer comes when the test calls Load or
        // Fail.
        Loads++;
        note($"load {id}");
    }

    /// <summary>
    /// Showing without a place uses up the loaded advertisement, whereas the overload with a place
    /// leaves isLoaded as it is.
    /// </summary>
    public void Show() => (IsVisible, isLoaded) = (true, false);

    public void Show(int x, int y) => (IsVisible, Place) = (true, (x, y));

    public void Hide() => IsVisible = false;

    public void Destroy() => IsDestroyed = true;

    public bool IsLoaded() => isLoaded;

    public void PutOnTop() { }

    public void PutOnBottom() { }

    public void SetPosition(int x, int y) => Place = (x, y);

    public float GetHeightInPixels() => 750;

    public float GetWidthInPixels() => 900;
}
