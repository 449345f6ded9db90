using Engine;
using Mahjong;

namespace MahjongTests;

/// <summary>
/// A level in play on a board that the test writes down: one text for each layer from the ground up, whose tiles lie on
/// those of the same column below. Capital letters are faces, small ones hide the same face, * is a joker, a blank is
/// no tile.
/// </summary>
internal sealed class BoardGame : IDisposable
{
    public const char Joker = '*';

    public BoardGame(params string[] layers)
    {
        Play.Start();
        ScreenScene.EndTutorial();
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
            Opened.LayerData.Add(layer, data);
        }
        WaitUntilOpen();
    }

    public ProgressGame Play { get; } = new();
    public GameManager Manager => GameManager.Get!;
    public LevelRuntimeData Opened => Play.Data.CurrentOpenedLevel;
    public bool TakesTaps => Game.Current.Input.ReachesWorld;

    public List<TileView> BoardTiles => Manager.levelManager.GetAllRemainingTilesView();
    public TileView[] BarTiles => Manager.bottomBarManager.GetBottomBarTilesViews();

    /// <summary>The faces in the bar, as they are shown.</summary>
    public string Bar => Write(BarTiles);

    /// <summary>The faces on the board, the bottom layer first.</summary>
    public string Board => Write(
        BoardTiles.OrderBy(tile => tile.layerParent).ThenBy(tile => tile.uniqueId));

    /// <summary>Those of them that a tap would take, the top layer first.</summary>
    public string Free => Write(
        BoardTiles.Where(tile => tile.GetCanMove()).OrderByDescending(tile => tile.layerParent));

    public void WaitUntilOpen()
    {
        var isOpen = false;
        Play.Events.LevelOpened += () => isOpen = true;
        Play.Host.RunUntil(() => isOpen);
    }

    public BoardGame Restart(bool waitUntilOpen = true)
    {
        Manager.OpenLevel(Opened.LevelInformation, comingFromPrevious: true, isRestart: true);
        if (waitUntilOpen)
        {
            WaitUntilOpen();
        }
        return this;
    }

    public void KillAndStart()
    {
        Play.KillAndStart();
        WaitUntilOpen();
    }

    /// <summary>Taps free tiles with these faces, one in every second frame.</summary>
    public void Tap(string letters)
    {
        foreach (var letter in letters)
        {
            Play.Host.Tap(Find(letter));
        }
    }

    /// <summary>The first free tile with this face.</summary>
    public TileView Find(char letter) =>
        BoardTiles.First(tile => tile.GetCanMove() && tile.Clickable && LetterOf(tile) == letter);

    /// <summary>Runs until nothing flies or vanishes any more.</summary>
    public void Settle() => Play.Host.Run(2);

    public void Dispose() => Play.Dispose();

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
