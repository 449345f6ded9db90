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

    /// <summary>A level starts again.</summary>
    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The level's number, counted from 1.</param>
    /// <param name="theme">The title of the level's theme.</param>
    /// <param name="origin">The screen that offered it.</param>
    /// <param name="gameMode">"journey", "endless" or "classic".</param>
    public static void SendLevelReStartEvent(
        string journeyId, int levelIndex, string theme, string origin, string gameMode) =>
        Send("hv_level_restart", ("journey_id", journeyId), ("level_index", levelIndex), ("theme", theme),
            ("origin", origin));

    /// <summary>A level is dealt.</summary>
    public static void SendLevelBeginEvent(
        string journeyId, int levelIndex, string theme, int uniqueTilesCount, int difficulty, bool isPlayingEndless) =>
        Send(isPlayingEndless ? "hv_level_begin_endless" : "hv_level_begin", ("journey_id", journeyId),
            ("level_index", levelIndex), ("theme", theme), ("unique_tiles", uniqueTilesCount),
            ("difficulty", difficulty));

    public static void SendLevelStartEndlessEvent(string journeyId, int levelIndex, int realLevelIndex, string theme) =>
        Send("hv_level_start_endless", ("journey_id", journeyId), ("level_index", levelIndex),
            ("real_level_index", realLevelIndex));

    /// <summary>The first win of a level.</summary>
    public static void SendLevelCompleteEvent(
        string journeyId, int levelIndex, string theme, int starCount, int score, int secondsToComplete,
        int shuffleUseCount, int hintUseCount, int undoUseCount, int reviveUseCount, int extraSpaceUseCount,
        string gameMode, int uniqueTiles, int difficulty) =>
        Send("hv_level_complete", ("journey_id", journeyId), ("level_index", levelIndex), ("theme", theme),
            ("star_count", starCount), ("score", score), ("seconds_to_complete", secondsToComplete),
            ("shuffle_use_count", shuffleUseCount), ("hint_use_count", hintUseCount), ("undo_use_count", undoUseCount),
            ("revive_use_count", reviveUseCount), ("extra_space_use_count", extraSpaceUseCount),
            ("unique_tiles", uniqueTiles), ("difficulty", difficulty));

    /// <summary>Any win in endless mode.</summary>
    public static void SendLevelCompleteEndlessEvent(
        string journeyId, int levelIndex, int realLevelIndex, int starCount, int score, int secondsToComplete,
        int shuffleUseCount, int hintUseCount, int undoUseCount, int reviveUseCount, int extraSpaceUseCount,
        string theme, int uniqueTiles, int difficulty) =>
        Send("hv_level_complete_endless", ("journey_id", journeyId), ("level_index", levelIndex),
            ("real_level_index", realLevelIndex), ("star_count", starCount), ("score", score),
            ("seconds_to_complete", secondsToComplete), ("shuffle_use_count", shuffleUseCount),
            ("hint_use_count", hintUseCount), ("undo_use_count", undoUseCount), ("revive_use_count", reviveUseCount),
            ("extra_space_use_count", extraSpaceUseCount), ("unique_tiles", uniqueTiles), ("difficulty", difficulty));

    public static void SendUsePowerUpEvent(string journeyId, int levelIndex, string powerUp) =>
        Send("hv_use_power_up", ("journey_id", journeyId), ("level_index", levelIndex), ("powerup", powerUp));

    public static void GSendLevelStartEvent(string levelName) => Send("level_start", ("level_name", levelName));

    public static void GSendLevelEndEvent(string levelName, bool success) =>
        Send("level_end", ("level_name", levelName), ("success", success ? 1 : 0));

    public static void GSendLevelUpEvent(int levelName, string journey) =>
        Send("level_up", ("level", levelName), ("character", journey));

    public static void GSendTutorialBeginEvent() => Send("tutorial_begin");

    public static void GSendTutorialCompleteEvent() => Send("tutorial_complete");

    public static void ShowScreen(AppScreen screen) =>
        Send("hv_screen_show", ("screen", screen.ToString().ToLowerInvariant()));

    /// <summary>The player's first answer about targeted ads.</summary>
    public static void SendConsentAnalytic(bool isConsentGiven) => SendConsent("hv_targeted_ads", isConsentGiven);

    /// <summary>Any later answer.</summary>
    public static void SendConsentSettingsAnalytic(bool isConsentGiven) =>
        SendConsent("hv_targeted_ads_settings", isConsentGiven);

    /// <summary>How the player came to the game.</summary>
    public static void SendAppsFlyerCampaignEvent(IReadOnlyDictionary<string, string> parameters) =>
        Send("hv_attribution", [.. parameters.Select(parameter => (parameter.Key, (object)parameter.Value))]);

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

    private static void SendConsent(string name, bool isConsentGiven) =>
        Send(name, ("type", isConsentGiven ? "consent" : "no_consent"));

    private static void SendRewarded(
        string name, string journeyId, int levelIndex, string theme, string origin, string[] powerUps,
        bool isFastRewarded) =>
        Send(name, ("journey_id", journeyId), ("level_index", levelIndex), ("theme", theme), ("origin", origin),
            ("powerup", string.Join(", ", powerUps)), ("type", isFastRewarded ? "fast" : "normal"));

    private static void Send(string name, params (string Name, object Value)[] parameters) =>
        Device.Current.Calls.Add(nameof(Analytics), name, [.. parameters]);
}
