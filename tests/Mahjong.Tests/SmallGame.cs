using Mahjong;

namespace MahjongTests;

/// <summary>
/// The game over small journeys, and on boards that the test writes down: one text for each layer from the ground up,
/// whose tiles lie on those of the same column below. Capital letters are faces, small ones hide the same face, * is a
/// joker, a blank is no tile.
/// </summary>
/// <param name="prepare">Runs at each start before the records are loaded.</param>
internal sealed class SmallGame(SmallJourneys journeys, DateTimeOffset? now = null, Action? prepare = null)
    : PlayedGame(
        scene: () =>
        {
            prepare?.Invoke();
            return new GameScene { MainJourney = journeys.Main, MonthlyJourney = journeys.Monthly };
        },
        now: now)
{
    public const char Joker = '*';

    public SmallGame(DateTimeOffset? now = null, Action? prepare = null) : this(new SmallJourneys(), now, prepare) { }

    /// <summary>The faces in the bar, as they are shown.</summary>
    public string Bar => Write(BarTiles);

    /// <summary>The faces on the board, the bottom layer first.</summary>
    public string Board => Write(
        BoardTiles.OrderBy(tile => tile.layerParent).ThenBy(tile => tile.uniqueId));

    /// <summary>Those of them that a tap would take, the top layer first.</summary>
    public string Free => Write(FreeTiles.OrderByDescending(tile => tile.layerParent));

    /// <summary>A level in play on this board, by someone who is past the tutorial.</summary>
    public static SmallGame OnBoard(params string[] layers)
    {
        var game = new SmallGame();
        game.EndTutorial();
        game.Lay(layers);
        game.WaitForLevel();
        return game;
    }

    /// <summary>Gives the level that is about to open this board. It opens half a second after the start.</summary>
    public void Lay(params string[] layers)
    {
        var uniqueId = 0;
        for (var layer = 0; layer < layers.Length; layer++)
        {
            var data = new LayerData(layer, new SerializedVector3(0, 0, -layer));
            foreach (var (column, letter) in layers[layer].Index().Where(tile => tile.Item != ' '))
            {
                var place = new SerializedVector3(column * 0.6f - 3, 0, 0);
                var type = letter == Joker ? TileType.Joker
                    : char.IsLower(letter) ? TileType.Question
                    : TileType.Normal;
                data.TilesInLayer.Add(uniqueId, new TileData(
                    FaceOf(letter), uniqueId, layer, place, isInBoard: true, isInBottomBar: false, type));
                uniqueId++;
            }
            Level.LayerData.Add(layer, data);
        }
    }

    /// <summary>Taps free tiles with these faces, one in every second frame.</summary>
    public void Tap(string letters)
    {
        foreach (var letter in letters)
        {
            Tap(Find(letter));
        }
    }

    /// <summary>The first free tile with this face.</summary>
    public TileView Find(char letter) => FreeTiles.First(tile => tile.Clickable && LetterOf(tile) == letter);

    /// <summary>Does to the records what a won level does.</summary>
    public void RecordWin()
    {
        var level = Data.GetCurrentLevelData();
        Data.UnlockNextLevel();
        Data.OnCompleteLevel(level);
        Data.SaveRuntimeData();
        Data.ResetLastUnlockedLevelData();
        Data.ResetOpenedLevel();
        Data.Save(forceSaveAll: false, saveToCloud: true);
    }

    private static int FaceOf(char letter) => letter == Joker ? Constants.JOKER_SHARED_ID : char.ToUpper(letter) - 'A';

    private static char LetterOf(TileView tile)
    {
        if (tile.tileType == TileType.Joker)
        {
            return Joker;
        }
        var letter = (char)('A' + tile.sharedId);
        return tile.tileType == TileType.Question ? char.ToLower(letter) : letter;
    }

    private static string Write(IEnumerable<TileView> tiles) => string.Concat(tiles.Select(LetterOf));
}
