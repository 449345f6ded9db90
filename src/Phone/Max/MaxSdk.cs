using Engine;

namespace Phone;

/// <summary>
/// The mediation service MAX, which chooses among the networks that have an advertisement for the app. What they have
/// is set in <see cref="AdSettings"/>; MAX counts every revenue in dollars.
/// </summary>
public sealed class MaxSdk
{
    public const string Version = "1.0.0";

    private static readonly AppValue<MaxSdk> Running = new(() => new MaxSdk());

    /// <summary>What was asked for before the start.</summary>
    private readonly Queue<Action> waiting = new();

    private MaxSdk()
    {
        Banners = new MaxBanners(this, AdKind.Footer, "BANNER");
        Mrecs = new MaxBanners(this, AdKind.Mrec, "MREC");
        Interstitials = new MaxVideos(this, AdKind.Interstitial, "INTER");
        RewardedVideos = new MaxVideos(this, AdKind.Rewarded, "REWARDED");
    }

    public static MaxSdk Instance => Running.Value;

    /// <summary>Pixels in one dp.</summary>
    public static float ScreenDensity => Game.Current.Display.PixelsPerDp;

    public bool IsInitialized { get; private set; }

    public MaxBanners Banners { get; }

    public MaxBanners Mrecs { get; }

    public MaxVideos Interstitials { get; }

    public MaxVideos RewardedVideos { get; }

    /// <param name="key">The studio's key, which is a secret.</param>
    public void SetSdkKey(string key) => Device.Current.Calls.Add(nameof(MaxSdk), nameof(SetSdkKey), key);

    /// <summary>Starts the service. It needs no network for that.</summary>
    public void Initialize()
    {
        Hear(nameof(Initialize));
        var phone = Device.Current;
        if (phone.Settings.Ads.Starts)
        {
            var game = Game.Current;
            phone.Thread.Post(() => game.Post(Start), phone.Settings.Ads.StartSeconds);
        }
    }

    public void SetHasUserConsent(bool isGiven) => Hear(nameof(SetHasUserConsent), isGiven);

    public void SetIsAgeRestrictedUser(bool isRestricted) => Hear(nameof(SetIsAgeRestrictedUser), isRestricted);

    /// <summary>Whether what is known of the player must stay with the app.</summary>
    public void SetDoNotSell(bool isForbidden) => Hear(nameof(SetDoNotSell), isForbidden);

    public void SetVerboseLogging(bool isEnabled) => Hear(nameof(SetVerboseLogging), isEnabled);

    /// <summary>Whether developers can ask an advertisement where it comes from.</summary>
    public void SetCreativeDebuggerEnabled(bool isEnabled) => Hear(nameof(SetCreativeDebuggerEnabled), isEnabled);

    /// <summary>Opens the screen that tells developers of the networks.</summary>
    public void ShowMediationDebugger()
    {
        Hear(nameof(ShowMediationDebugger));
        if (Device.Current.Settings.Ads.OpensInspector)
        {
            Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.App, $"MAX {Version}"));
        }
    }

    internal void RunOnceStarted(Action work)
    {
        if (IsInitialized)
        {
            work();
        }
        else
        {
            waiting.Enqueue(work);
        }
    }

    private static void Hear(string call, params object?[] arguments) =>
        Device.Current.Hear(nameof(MaxSdk), call, arguments);

    private void Start()
    {
        IsInitialized = true;
        while (waiting.TryDequeue(out var work))
        {
            work();
        }
    }
}

/// <summary>What MAX tells of an advertisement.</summary>
/// <param name="What">Never <see cref="AdEvent.Impression"/>: impressions are told of when they are paid.</param>
/// <param name="AdUnitId">The id under which it was loaded.</param>
/// <param name="NetworkName">Who has provided it.</param>
/// <param name="AdFormat">Its kind, in MAX's words.</param>
/// <param name="Revenue">What an impression earns, in dollars.</param>
/// <param name="Failure">Why it does not load or show.</param>
public sealed record MaxNews(
    AdEvent What, string AdUnitId, string NetworkName, string AdFormat, double Revenue, string Failure);
