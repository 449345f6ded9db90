/*
 * Declares the payloads of four versions of the cloud save and the parts that they are made of.
 * BinaryFormatter stores the namespace, the class name and the name of each field, so all of these
 * are the format itself: renaming or retyping one changes the bytes that Samples makes. Versions
 * share a part as long as its shape is the same.
 */
using Core.Data.Cloud.Dtos;

#pragma warning disable IDE0130 // The names are part of what is stored.

namespace Core.Data.Cloud
{
    /// <summary>
    /// The only version with levels of the journey in a list of their own.
    /// </summary>
    [Serializable]
    public class CloudDataV1
    {
        public DataDtoV1 mainGameDataDto = new();
        public DataDtoV1 journeyDataDto = new();
        public TutorialDtoV1 tutorialData = new();
        public PlayerDtoV1 playerData = new();
        public JourneyRewardsDtoV1 journeyRewardsData = new();
    }

    /// <summary>
    /// Three fields end in Dto here that end in Data in the first version, though their types are
    /// the same. A reader has to look for each version's own names.
    /// </summary>
    [Serializable]
    public class CloudDataV2
    {
        public DataDtoV2 mainGameDataDto = new();
        public TutorialDtoV1 tutorialDto = new();
        public PlayerDtoV1 playerDto = new();
        public JourneyRewardsDtoV1 journeyRewardsDto = new();
    }

    /// <summary>
    /// Goes back to the names in Data, takes the shorter player and adds the settings.
    /// </summary>
    [Serializable]
    public class CloudDataV3
    {
        public DataDtoV2 mainGameDataDto = new();
        public TutorialDtoV1 tutorialData = new();
        public PlayerDtoV2 playerData = new();
        public JourneyRewardsDtoV1 journeyRewardsData = new();
        public SettingsDtoV1 settingsDto = new();
    }

    /// <summary>
    /// Ends all its names in Dto again, calls the levels mainGameDto and adds the endless mode.
    /// </summary>
    [Serializable]
    public class CloudDataV4
    {
        public DataDtoV2 mainGameDto = new();
        public TutorialDtoV1 tutorialDto = new();
        public PlayerDtoV2 playerDto = new();
        public JourneyRewardsDtoV1 journeyRewardsDto = new();
        public SettingsDtoV1 settingsDto = new();
        public EndlessModeDtoV1 endlessDto = new();
    }
}

namespace Core.Data.Cloud.Dtos
{
    [Serializable]
    public class LevelProgressDtoV1
    {
        public bool isUnlocked, isComplete;
        public int userHighScore, stars, bestTime;
    }

    /// <summary>
    /// The levels of all themes stand in one list, and the counts cut it up. With counts 1 and 2,
    /// the first level belongs to the first theme and the next two to the second.
    /// </summary>
    [Serializable]
    public class DataDtoV1
    {
        public List<string> themeIds = [];
        public List<int> noOfLevelsPerTheme = [];
        public List<LevelProgressDtoV1> levelProgressData = [];
    }

    /// <summary>
    /// Has neither themes nor counts, so a level is known only by its place in the list.
    /// </summary>
    [Serializable]
    public class DataDtoV2
    {
        public List<LevelProgressDtoV1> levelProgressData = [];
    }

    [Serializable]
    public class TutorialDtoV1
    {
        public bool isComplete;
        public List<int> stepsCompleted = [];
    }

    [Serializable]
    public class PlayerDtoV1
    {
        public bool isTutorialSkipped, isJourneyUnlocked;
        public int undos, hints, shuffles;
        public bool extraSlotUnlocked;
    }

    /// <summary>
    /// Drops isTutorialSkipped and extraSlotUnlocked from the first player.
    /// </summary>
    [Serializable]
    public class PlayerDtoV2
    {
        public bool isJourneyUnlocked;
        public int undos, hints, shuffles;
    }

    [Serializable]
    public class JourneyRewardsDtoV1
    {
        public List<int> remainingAds = [], remainingRewards = [];
    }

    [Serializable]
    public class SettingsDtoV1
    {
        /// <summary>
        /// Both are on unless a payload says otherwise, so a sample that sets only useSound stores
        /// vibration as true.
        /// </summary>
        public bool useVibration = true, useSound = true;
    }

    [Serializable]
    public class EndlessModeDtoV1
    {
        public string mainJourneyIdToUseThemeFrom = "";
        public int levelsCompleted;
    }
}
