using Ostrel;

namespace Mahjong;

/// <summary>A level in play: its board, what the player has scored and used, and what can be taken back.</summary>
public sealed class LevelRuntimeData : BaseLevelRuntimeData
{
    private const int MostStars = 3;

    public string journeyId = LevelInformation.None.JourneyId;
    public int levelIndexInJourney = LevelInformation.None.LevelIndexInJourney;
    public int userCurrentScore;
    public int currentSecondsSpentOnThisPuzzle;
    public int stars;
    public int oneStarScore;
    public int twoStarScore;
    public int threeStarsScore;
    public List<Move> undoList = [];

    /// <summary>Hash of the level's layout when the board was saved last.</summary>
    public int lastHashCode;

    /// <summary>How often the level has been started again, which decides about its deal.</summary>
    public int restartsForSeedSystem;
    public int shuffleUseCount;
    public int hintUseCount;
    public int undoUseCount;
    public int reviveUseCount;
    public int extraSpaceUseCount;

    /// <summary>How often the level has been started again after a loss, which decides about its difficulty.</summary>
    public int restartsUsedCount;

    /// <summary>How many tile kinds were dealt, jokers apart; 0 on a board of an earlier version.</summary>
    public int uniqueTiles;

    /// <summary>How many of them the difficulty had added, or taken away.</summary>
    public int difficulty;

    /// <summary>The bar's eighth slot is open while this board is played.</summary>
    public bool isExtraSlotOpen;

    public LevelRuntimeData()
    {
    }

    /// <summary>An empty board that names no level.</summary>
    public LevelRuntimeData(int noOfBottomBarTiles)
        : base(noOfBottomBarTiles)
    {
    }

    /// <summary>An empty board for a level.</summary>
    public LevelRuntimeData(int noOfBottomBarTiles, LevelInformation address, Level level)
        : base(noOfBottomBarTiles)
    {
        journeyId = address.JourneyId;
        levelIndexInJourney = address.LevelIndexInJourney;
        Level = level;
        SetStarScores(level);
    }

    public LevelInformation LevelInformation => new(journeyId, levelIndexInJourney);

    /// <summary>Whether there is a board to play on.</summary>
    public bool HasValues() =>
        journeyId.Length > 0 && LayerData.Values.Any(layer => layer.TilesInBoardCount > 0)
        && !bottomTilesData.Contains(null);

    /// <summary>A copy that stays as it is while the game goes on.</summary>
    public LevelRuntimeData Clone()
    {
        var clone = (LevelRuntimeData)MemberwiseClone();
        clone.CopyBoard();
        // A move never changes once it is made.
        clone.undoList = [.. undoList];
        return clone;
    }

    /// <summary>Hash of the level's layout; -1 when the board names no level.</summary>
    public override int GetHashCode() => LevelInformation.NamesLevel ? Level.GetHashCode() : -1;

    public void UpdateScore(int score)
    {
        userCurrentScore += score;
        if (stars < MostStars)
        {
            CountStars();
        }
    }

    /// <summary>Forgets the points of a match that was undone, and the star that they had brought.</summary>
    public void TakeBackScore(int score)
    {
        userCurrentScore -= score;
        CountStars();
    }

    /// <summary>Forgets the board and what was scored on it, for a new deal of the same level.</summary>
    public void StartOver()
    {
        LayerData.Clear();
        undoList.Clear();
        foreach (var slot in bottomTilesData)
        {
            slot.Clear();
        }
        userCurrentScore = 0;
        stars = 0;
        currentSecondsSpentOnThisPuzzle = 0;
    }

    public void UpdateTime(int seconds) => currentSecondsSpentOnThisPuzzle = seconds;

    public void UpdateHintsCount() => hintUseCount++;

    public void UpdateUndoCount() => undoUseCount++;

    public void UpdateShuffleCount() => shuffleUseCount++;

    public void UpdateReviveCount() => reviveUseCount++;

    public void UpdateExtraSpaceCount() => extraSpaceUseCount++;

    public void UpdateRestartsCount() => restartsUsedCount++;

    /// <summary>The part of the tiles that has left the board, 0 to 1.</summary>
    public float GetProgressPercentage()
    {
        var size = LayerData.Values.Sum(layer => layer.Size);
        return size == 0 ? 0 : 1 - (float)TilesInBoard / size;
    }

    /// <summary>Tiles on the board and in the bar.</summary>
    public int GetTilesRemaining() => TilesInBoard + TilesInBar.Count();

    /// <summary>The first question tile of the top layer, or -1.</summary>
    public int GetQuestionTileUniqueId() =>
        HasValues() ? TopLayer.FirstOrDefault(tile => tile.tileType == TileType.Question)?.uniqueId ?? -1 : -1;

    /// <summary>Three tiles, by their unique ids, that show what a joker does: a pair and a joker.</summary>
    public List<int>? GetTilesForJokerTutorial()
    {
        var pair = TopLayer
            .Where(tile => tile.sharedId != Constants.JOKER_SHARED_ID)
            .GroupBy(tile => tile.sharedId)
            .FirstOrDefault(kind => kind.Count() > 1);
        return GetTilesForJokerTutorial(pair?.Key ?? -1);
    }

    /// <inheritdoc cref="GetTilesForJokerTutorial()"/>
    public List<int>? GetTilesForJokerTutorial(int tileSharedId)
    {
        var chosen = TilesInBar.ToList();
        while (chosen.Count < 3)
        {
            var wantsJoker = chosen.Count == 2;
            var next = TopLayer.FirstOrDefault(tile => !chosen.Contains(tile.uniqueId)
                && (wantsJoker ? tile.tileType == TileType.Joker : tile.sharedId == tileSharedId));
            if (next is null)
            {
                Crashlytics.LogException(new HandledException(null,
                    "Infinity loop detected when trying to find joker tutorial tiles. "
                    + $"Tile Shared ID: {tileSharedId} / Top Layer layout: "
                    + string.Concat(TopLayer.Select(tile => $"{tile.sharedId} "))));
                return null;
            }
            chosen.Add(next.uniqueId);
        }
        return chosen;
    }

    private int TilesInBoard => LayerData.Values.Sum(layer => layer.TilesInBoardCount);

    private IEnumerable<int> TilesInBar =>
        bottomTilesData.Select(slot => slot.tileHoldingUniqueId).Where(id => id != BottomBarTileData.Nothing);

    /// <summary>All tiles that were dealt to the top layer.</summary>
    private IEnumerable<TileData> TopLayer =>
        LayerData.Values.TakeLast(1).SelectMany(layer => layer.TilesInLayer.Values);

    private void CountStars() => stars = userCurrentScore >= threeStarsScore ? MostStars
        : userCurrentScore >= twoStarScore ? 2
        : userCurrentScore >= oneStarScore ? 1
        : 0;

    private void SetStarScores(Level played)
    {
        var tiles = played.TotalSelectedTiles;
        oneStarScore = tiles / 3 * Scoring.Get.pointsOfMatch;
        if (ScoreThresholds.Get.thresholds.Find(threshold => threshold.totalTiles >= tiles) is { } fitting)
        {
            twoStarScore = (int)(fitting.twoStarsPercentage * played.MaximumScore / 100);
            threeStarsScore = (int)(fitting.threeStarsPercentage * played.MaximumScore / 100);
        }
    }
}
