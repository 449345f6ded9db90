using Engine;
using Phone;

namespace Ostrel;

/// <summary>Reports what players do. The reports stand in the phone's call log.</summary>
public static class Analytics
{
    private static readonly AppValue<AnalyticsManager?> Manager = new();

    public static bool IsReady => true;

    /// <summary>The sender of the reports, once the library has started it.</summary>
    public static AnalyticsManager? manager => Manager.Value;

    public static void Initialize(IRemoteConfig remoteConfig, FacebookManager facebookManager) =>
        Manager.Value ??= new AnalyticsManager();

    /// <summary>The first start of a level.</summary>
    public static void SendLevelStartEvent(string journeyId, int levelIndex, string theme, string gameMode) =>
        Send("hv_level_start", ("journey_id", journeyId), ("level_index", levelIndex), ("theme", theme));

    public static void SendJourneyEndEvent(string journeyId) => Send("hv_journey_end", ("journey_id", journeyId));

    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The level's number, counted from 1.</param>
    /// <param name="theme">The title of the level's theme.</param>
    /// <param name="origin">The screen that offered the video.</param>
    /// <param name="powerUps">What the player gets for watching.</param>
    /// <param name="isFastRewarded">Whether the video was only loaded when it was asked for.</param>
    public static void SendRewardedStartEvent(
        string journeyId, int levelIndex, string theme, string origin, string[] powerUps, bool isFastRewarded) =>
        SendRewarded("hv_rewarded_start", journeyId, levelIndex, theme, origin, powerUps, isFastRewarded);

    /// <inheritdoc cref="SendRewardedStartEvent"/>
    public static void SendRewardedEndEvent(
        string journeyId, int levelIndex, string theme, string origin, string[] powerUps, bool isFastRewarded) =>
        SendRewarded("hv_rewarded_end", journeyId, levelIndex, theme, origin, powerUps, isFastRewarded);

    private static void SendRewarded(
        string name, string journeyId, int levelIndex, string theme, string origin, string[] powerUps,
        bool isFastRewarded) =>
        Send(name, ("journey_id", journeyId), ("level_index", levelIndex), ("theme", theme), ("origin", origin),
            ("powerup", string.Join(", ", powerUps)), ("type", isFastRewarded ? "fast" : "normal"));

    private static void Send(string name, params (string Name, object Value)[] parameters) =>
        Device.Current.Calls.Add(nameof(Analytics), name, [.. parameters]);
}
