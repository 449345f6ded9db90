/*
 * Defines plain records that snapshot the game's live progress for storage. Each has an empty
 * constructor that leaves the defaults, and all but the settings have one that copies from a live
 * object. Lists are built anew, so later changes to the game's lists do not reach a snapshot.
 */
namespace Mahjong;

public sealed class LevelProgressDtoV1
{
    public bool isUnlocked;
    public bool isComplete;
    public int userHighScore;
    public int stars;
    public int bestTime;

    public LevelProgressDtoV1()
    {
    }

    /// <summary>
    /// Copies values only, so the record keeps no link to the live level.
    /// </summary>
    public LevelProgressDtoV1(LevelProgressData level)
    {
        isUnlocked = level.isUnlocked;
        isComplete = level.isComplete;
        userHighScore = level.userHighScore;
        stars = level.stars;
        bestTime = level.bestTime;
    }
}

/// <summary>The unlocked levels of the main journey, in play order.</summary>
public sealed class DataDtoV2
{
    public List<LevelProgressDtoV1> levelProgressData = [];

    public DataDtoV2()
    {
    }

    /// <summary>
    /// Entries carry no level number, so their position is all that identifies them. That matches
    /// the play order only while the unlocked levels form an unbroken run from the first.
    /// </summary>
    public DataDtoV2(Data data) => levelProgressData =
        [.. data.levelProgressDatas.Where(level => level.isUnlocked).Select(level => new LevelProgressDtoV1(level))];
}

public sealed class TutorialDtoV1
{
    public bool isComplete;
    public List<int> stepsCompleted = [];

    public TutorialDtoV1()
    {
    }

    /// <summary>
    /// The spread builds a new list, so steps completed later do not show up here.
    /// </summary>
    public TutorialDtoV1(TutorialData tutorial) =>
        (isComplete, stepsCompleted) = (tutorial.isComplete, [.. tutorial.stepsCompleted]);
}

public sealed class PlayerDtoV2
{
    public bool isJourneyUnlocked;
    public int undos;
    public int hints;
    public int shuffles;

    public PlayerDtoV2()
    {
    }

    /// <summary>
    /// Takes the three counts through the player's getters, as they stand at this moment.
    /// </summary>
    public PlayerDtoV2(PlayerData player)
    {
        isJourneyUnlocked = player.isJourneyUnlocked;
        undos = player.GetUndoCount();
        hints = player.GetHintCount();
        shuffles = player.GetShuffleCount();
    }
}

public sealed class JourneyRewardsDtoV1
{
    public List<int> remainingAds = [];
    public List<int> remainingRewards = [];

    public JourneyRewardsDtoV1()
    {
    }

    public JourneyRewardsDtoV1(JourneyRewardsData rewards) =>
        (remainingAds, remainingRewards) = ([.. rewards.remainingAds], [.. rewards.remainingRewards]);
}

/// <summary>
/// Both switches start on, so a record that nobody has filled leaves sound and vibration enabled.
/// </summary>
public sealed class SettingsDtoV1
{
    public bool useVibration = true;
    public bool useSound = true;
}

public sealed class EndlessModeDtoV1
{
    public string mainJourneyIdToUseThemeFrom = "";
    public int levelsCompleted;

    public EndlessModeDtoV1()
    {
    }

    public EndlessModeDtoV1(EndlessModeData endless) =>
        (mainJourneyIdToUseThemeFrom, levelsCompleted) = (endless.mainJourneyIdToUseThemeFrom, endless.levelsCompleted);
}
