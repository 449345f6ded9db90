using System.Text.Json.Serialization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// How far the player has come in one journey, and the boards that wait to be played on. The main journey has such a
/// record, and the monthly journey another.
/// </summary>
public sealed class Data : IJsonHooks
{
    /// <summary>The board of the level opened last.</summary>
    public LevelRuntimeData lastOpenedLevelProgress;

    /// <summary>The board of the last unlocked level, which stays while the player replays an earlier one.</summary>
    public LevelRuntimeData lastUnlockedLevelProgress;

    /// <summary>Stored form of <see cref="journeysData"/>: the themes, their level counts, and the levels of all of
    /// them in one row.</summary>
    [JsonRequired]
    public List<string> themeIds = [];

    /// <inheritdoc cref="themeIds"/>
    [JsonRequired]
    public List<int> noOfLevelsPerTheme = [];

    /// <inheritdoc cref="themeIds"/>
    [JsonRequired]
    public List<LevelProgressData> levelProgressDatas = [];

    /// <summary>The last play ended in a loss that was never answered: the level starts afresh.</summary>
    public bool isOnReviveGameOverPanel;

    /// <summary>The month is new, and the player has not looked at it yet.</summary>
    public bool firstTime;

    public int levelsCompleted;

    /// <summary>Every level of the month is done.</summary>
    public bool isFullyCompleted;

    public Data()
        : this(0)
    {
    }

    public Data(int noOfBottomBarTiles)
    {
        lastOpenedLevelProgress = new LevelRuntimeData(noOfBottomBarTiles);
        lastUnlockedLevelProgress = new LevelRuntimeData(noOfBottomBarTiles);
    }

    /// <summary>Every level by its theme and its index there, in play order.</summary>
    public OrderedDictionary<string, OrderedDictionary<int, LevelProgressData>> journeysData { get; private set; } = [];

    /// <summary>All levels in play order.</summary>
    public IEnumerable<LevelProgressData> Levels => journeysData.Values.SelectMany(levels => levels.Values);

    /// <summary>The last level before the first locked one. The very first level is always open.</summary>
    public LevelProgressData GetLastUnlockedLevel()
    {
        if (Levels.TakeWhile(level => level.isUnlocked).LastOrDefault() is { LevelInformation.NamesLevel: true } last)
        {
            return last;
        }
        var first = Levels.First();
        first.UnlockLevel();
        return first;
    }

    /// <summary>The level that follows, in the next theme if need be; after the very last one, that one
    /// again.</summary>
    public LevelProgressData GetNextLevel(LevelInformation level)
    {
        var theme = journeysData.IndexOf(level.JourneyId);
        if (theme < 0)
        {
            return GetLastUnlockedLevel();
        }
        var levels = journeysData.GetAt(theme).Value;
        var next = levels.IndexOf(level.LevelIndexInJourney) + 1;
        if (next < levels.Count)
        {
            return levels.GetAt(next).Value;
        }
        return theme + 1 < journeysData.Count
            ? journeysData.GetAt(theme + 1).Value.GetAt(0).Value
            : levels[level.LevelIndexInJourney];
    }

    public void AddJourney(string journeyId, IEnumerable<LevelProgressData> levels) =>
        journeysData.Add(journeyId, new(levels.Select((level, index) => KeyValuePair.Create(index, level))));

    public LevelProgressData? FindLevel(LevelInformation level) =>
        GetJourneyWithId(level.JourneyId)?.GetValueOrDefault(level.LevelIndexInJourney);

    public void UnlockNextLevel(LevelInformation level) => GetNextLevel(level).UnlockLevel();

    public OrderedDictionary<int, LevelProgressData>? GetJourneyWithId(string journeyId) =>
        journeysData.GetValueOrDefault(journeyId);

    public bool IsLevelComplete(LevelInformation level) => FindLevel(level) is { isComplete: true };

    /// <summary>Notes the layouts on which the boards stand, so that a board is not put on a changed one.</summary>
    public void SaveLevelRuntimeHashCode()
    {
        Debug.Log("Level Runtime hash code Saved");
        lastOpenedLevelProgress.lastHashCode = lastOpenedLevelProgress.GetHashCode();
        lastUnlockedLevelProgress.lastHashCode = lastUnlockedLevelProgress.GetHashCode();
    }

    /// <summary>A copy that stays as it is, whatever happens to the game.</summary>
    public Data Clone()
    {
        var clone = (Data)MemberwiseClone();
        clone.lastOpenedLevelProgress = lastOpenedLevelProgress.Clone();
        clone.lastUnlockedLevelProgress = lastUnlockedLevelProgress.Clone();
        clone.journeysData = [];
        foreach (var (journeyId, levels) in journeysData)
        {
            clone.AddJourney(journeyId, levels.Values.Select(level => level.Clone()));
        }
        return clone;
    }

    public void OnBeforeSerialize()
    {
        themeIds = [.. journeysData.Keys];
        noOfLevelsPerTheme = [.. journeysData.Values.Select(levels => levels.Count)];
        levelProgressDatas = [.. Levels];
    }

    public void OnAfterDeserialize()
    {
        journeysData = [];
        var taken = 0;
        foreach (var (journeyId, count) in themeIds.Zip(noOfLevelsPerTheme, (id, count) => (id, Math.Max(0, count))))
        {
            AddJourney(journeyId, levelProgressDatas.GetRange(taken, count));
            taken += count;
        }
        if (themeIds.Count != noOfLevelsPerTheme.Count || taken != levelProgressDatas.Count)
        {
            throw new InvalidDataException("The levels do not belong to the themes");
        }
    }
}
