using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>The mode that replays levels of the main journey, under changing themes, once all of them are
/// done.</summary>
public sealed class EndlessModeData : IDataPersistable
{
    public const string Key = "endless-mode";
    private const int LevelsToCompleteToChangeTheme = 50;

    /// <summary>Whether the mode is open to the player.</summary>
    [JsonIgnore]
    public bool enabled;

    public bool isPlayingEndless;

    /// <summary>Journey id of the theme whose look the levels wear.</summary>
    public string mainJourneyIdToUseThemeFrom = "";

    [JsonRequired]
    public int levelsCompleted;

    /// <summary>How many levels the main journey has.</summary>
    public int lastLevelGlobalIndex;

    /// <summary>Earlier levels are too easy to come back.</summary>
    public int startingLevelGlobalIndex = 100;

    private List<LevelInformation> _availableLevels = [];

    /// <summary>Journey ids of the themes to which those levels belong.</summary>
    private List<string> _availableThemes = [];

    /// <summary>Opens the mode when the whole main journey is done and some of it may come back.</summary>
    public void Setup(Data mainData)
    {
        _availableLevels = mainData.Levels
            .Where(level => level.globalLevelIndex >= startingLevelGlobalIndex)
            .Select(level => level.LevelInformation)
            .ToList();
        _availableThemes = _availableLevels.Select(level => level.JourneyId).Distinct().ToList();
        enabled = mainData.levelsCompleted == lastLevelGlobalIndex && _availableLevels.Count > 0;
        isPlayingEndless &= enabled;
    }

    /// <summary>Enters the mode after the last level. Without levels that may come back it stays shut.</summary>
    public void Begin() => enabled = isPlayingEndless = _availableLevels.Count > 0;

    public LevelInformation GetRandomLevel() => _availableLevels[Game.Current.Random.Next(_availableLevels.Count)];

    /// <summary>Journey id of the theme to show. Every so many wins it is another one.</summary>
    public string GetThemeToUse()
    {
        var isTimeForAnother = levelsCompleted > 0 && levelsCompleted % LevelsToCompleteToChangeTheme == 0;
        if (isTimeForAnother || mainJourneyIdToUseThemeFrom.Length == 0)
        {
            var others = _availableThemes.FindAll(journeyId => journeyId != mainJourneyIdToUseThemeFrom);
            if (others.Count > 0)
            {
                mainJourneyIdToUseThemeFrom = others[Game.Current.Random.Next(others.Count)];
            }
        }
        return mainJourneyIdToUseThemeFrom;
    }

    public void Save() => RecordStore.Save(Key, this);

    public void Load()
    {
        if (RecordStore.Read<EndlessModeData>(Key, JsonForm.Member) is { } stored)
        {
            mainJourneyIdToUseThemeFrom = stored.mainJourneyIdToUseThemeFrom ?? "";
            levelsCompleted = stored.levelsCompleted;
            isPlayingEndless = stored.isPlayingEndless;
        }
    }
}
