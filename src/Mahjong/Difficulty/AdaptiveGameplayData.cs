using System.Text.Json.Serialization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// Follows how the player fares: one who wins without help gets more tile kinds, one who needs help gets fewer.
/// </summary>
public sealed class AdaptiveGameplayData : IDataPersistable
{
    private const string Key = "adaptive-gameplay";
    private const string RemoteKey = "Mahjong_Adaptive";

    /// <summary>Tile kinds added to a level; negative when kinds are taken away.</summary>
    [field: JsonInclude]
    public int Difficulty { get; private set; }

    /// <summary>The last levels that count, the oldest first.</summary>
    public List<AdaptiveLevelState> _levelStates = [];

    /// <summary>UTC file time.</summary>
    public long lastDateSaved;
    public AdaptiveGameplayConfig config = new();

    /// <summary>The difficulty was dropped because the player had been away. The board with which the game starts is
    /// then dealt anew.</summary>
    public bool resetDifficultyDueToIdle;

    public bool AdaptiveEnabled => config.Enabled;

    public int LevelToStart => config.LevelToStart;

    public IReadOnlyList<AdaptiveLevelState> LevelStates => _levelStates;

    private static DateTimeOffset Now => Game.Current.Clock.GetUtcNow();

    public void Save()
    {
        lastDateSaved = Now.ToFileTime();
        RecordStore.Write(Key, this, JsonForm.Field);
    }

    public void Load()
    {
        if (RecordStore.Read<AdaptiveGameplayData>(Key, JsonForm.Field) is { } stored)
        {
            Difficulty = stored.Difficulty;
            lastDateSaved = stored.lastDateSaved;
            _levelStates = stored._levelStates;
            Use(stored.config);
        }
        RemoteConfig.Instance.Follow<AdaptiveGameplayConfig>(RemoteKey, "NOTAG", Use);
        var idleDays = (Now.ToFileTime() - lastDateSaved) / TimeSpan.TicksPerDay;
        if (idleDays >= config.NoOfIdleDaysForReset && Difficulty > 0)
        {
            Difficulty = 0;
            resetDifficultyDueToIdle = true;
        }
    }

    /// <summary>How a level stands now.</summary>
    /// <param name="level">The level.</param>
    /// <param name="board">The level as it is played.</param>
    /// <param name="isReplay">Whether it was won before, outside of endless mode.</param>
    public AdaptiveLevelState CurrentLevelState(LevelProgressData level, LevelRuntimeData board, bool isReplay) =>
        new(level.globalLevelIndex + 1, isReplay ? 0 : Difficulty, board);

    public void ResetDifficulty() => Difficulty = 0;

    /// <summary>Notes how a level was won.</summary>
    /// <param name="globalLevelIndex">The level's number, counted from 1.</param>
    /// <param name="board">The level as it was played.</param>
    public void AddLevelState(int globalLevelIndex, LevelRuntimeData board)
    {
        _levelStates.Add(new AdaptiveLevelState(globalLevelIndex, Difficulty, board));
        var needed = Math.Max(config.NoOfPreviousLevelsPlayedIncrease, config.NoOfPreviousLevelsPlayedDecrease);
        if (_levelStates.Count > needed)
        {
            _levelStates.RemoveAt(0);
        }
    }

    /// <summary>How many tile kinds a level is dealt with. This moves the difficulty on, unless the player wins the
    /// same board again.</summary>
    public int CalculateUniqueTilesCount(int count, int totalTiles, bool isSameBoardAgain) =>
        isSameBoardAgain ? count : Math.Clamp(count + GetDifficulty(), 0, totalTiles / 3);

    private int GetDifficulty()
    {
        Difficulty = Difficulty switch
        {
            > 0 when Difficulty >= config.MaxNoOfTilesToIncrease || _levelStates is [.., { HasNeededHelp: true }] => 0,
            <= 0 when ShouldBeEasier() => Shift(-config.NoOfTilesToDecrease),
            < 0 => Shift(config.NoOfTilesToIncrease),
            _ => ShouldBeHarder() ? Shift(config.NoOfTilesToIncrease) : Difficulty,
        };
        return Difficulty;
    }

    private int Shift(int tiles) =>
        Math.Clamp(Difficulty + tiles, -config.MaxNoOfTilesToDecrease, config.MaxNoOfTilesToIncrease);

    private bool ShouldBeEasier()
    {
        var levels = Oldest(config.NoOfPreviousLevelsPlayedDecrease);
        return levels.Sum(level => level.RevivesUsed) >= config.RevivesUsed
            || levels.Sum(level => level.PowerUpsUsed) >= config.PowerUpsUsed
            || levels.Sum(level => level.RestartsUsed) >= config.RestartsUsed;
    }

    private bool ShouldBeHarder()
    {
        var levels = Oldest(config.NoOfPreviousLevelsPlayedIncrease);
        return levels.Count >= config.NoOfPreviousLevelsPlayedIncrease && !levels.Exists(level => level.HasNeededHelp);
    }

    private List<AdaptiveLevelState> Oldest(int count) => count > 0 ? _levelStates.Take(count).ToList() : _levelStates;

    /// <summary>The first level that counts may come later than before, never earlier.</summary>
    private void Use(AdaptiveGameplayConfig rules)
    {
        rules.LevelToStart = Math.Max(rules.LevelToStart, config.LevelToStart);
        config = rules;
    }
}
