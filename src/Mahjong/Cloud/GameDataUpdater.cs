/*
 * Writes cloud records onto the game's live objects, the reverse of the snapshot constructors.
 * Each method overwrites its target without comparing progress, so the caller must already have
 * decided that the cloud's copy wins. Lists are copied, so that play does not change the cloud's
 * payload. Saving is left to the caller.
 */
using Ostrel;

namespace Mahjong;

/// <summary>Copies what the cloud knows onto the game's records.</summary>
public static class GameDataUpdater
{
    public static void UpdateDataFromCloud(Data data, DataDtoV2 cloud)
    {
        var levels = data.Levels.ToArray();
        Debug.Log($"Updating local data. Local count: {levels.Length}/ Cloud count: {cloud.levelProgressData.Count}");
        // Pairs by position and stops at the shorter side or the first locked entry. With 5 local
        // levels and cloud entries unlocked, unlocked, locked, only the first two are written; the
        // other three stay as they are.
        foreach (var (level, known) in levels.Zip(cloud.levelProgressData.TakeWhile(known => known.isUnlocked)))
        {
            level.isUnlocked = known.isUnlocked;
            level.isComplete = known.isComplete;
            level.userHighScore = known.userHighScore;
            level.stars = known.stars;
            level.bestTime = known.bestTime;
            // The cloud does not store these two flags, so they are derived: a completed level
            // counts as first completed, and a score above zero as started.
            level.firstComplete = known.isComplete;
            level.firstStart = known.userHighScore > 0;
        }
        // Counts all local levels, including those that the cloud did not touch.
        data.levelsCompleted = levels.Count(level => level.isComplete);
    }

    public static void UpdatePlayerDataFromCloud(PlayerData player, PlayerDtoV2 cloud)
    {
        player.isJourneyUnlocked = cloud.isJourneyUnlocked;
        foreach (var kind in RewardTypes.All)
        {
            // A negative count from the cloud becomes zero: -2 gives 0, while 3 stays 3.
            player.powerUpsInventory[kind] = Math.Max(0, cloud[kind]);
        }
    }

    public static void UpdateTutorialDataFromCloud(TutorialData tutorial, TutorialDtoV1 cloud) =>
        (tutorial.isComplete, tutorial.stepsCompleted) = (cloud.isComplete, [.. cloud.stepsCompleted]);

    public static void UpdateJourneyRewardsFromCloud(JourneyRewardsData rewards, JourneyRewardsDtoV1 cloud) =>
        (rewards.remainingAds, rewards.remainingRewards) = ([.. cloud.remainingAds], [.. cloud.remainingRewards]);

    /// <summary>
    /// A setter that is null is skipped, so a caller can take over just one of the settings.
    /// </summary>
    public static void UpdateSettingsFromCloud(Action<bool>? setSound, Action<bool>? setVibration, SettingsDtoV1 cloud)
    {
        setSound?.Invoke(cloud.useSound);
        setVibration?.Invoke(cloud.useVibration);
    }

    public static void UpdateEndlessModeFromCloud(EndlessModeData endless, EndlessModeDtoV1 cloud) =>
        (endless.levelsCompleted, endless.mainJourneyIdToUseThemeFrom) =
            (cloud.levelsCompleted, cloud.mainJourneyIdToUseThemeFrom);
}
