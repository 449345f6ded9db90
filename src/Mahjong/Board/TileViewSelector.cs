using Engine;

namespace Mahjong;

/// <summary>Carries every selection of a tile: the tap rule hears it first, then each tile on the board, which tests
/// anew whether it is free.</summary>
public sealed class TileViewSelector : Component
{
    private static readonly AppValue<TileViewSelector?> Cached = new();

    /// <summary>Where a selection comes from; a player's tap is neither a hint nor a revive.</summary>
    public sealed record TileSelectionInfo(bool isHint = false, bool isRevive = false, bool isDoubleClick = false);

    /// <summary>The tile, the source of the selection, and whether blockers are recorded for the seed tester.</summary>
    public event Action<TileView, TileSelectionInfo, bool> OnTileSelected = (_, _, _) => { };

    public static TileViewSelector? Get => SceneSingleton.Find(Cached);

    /// <summary>Calls the handlers that were registered when the selection began, in their order.</summary>
    public void SelectTile(TileView tile, TileSelectionInfo selectionInfo, bool recordForTest) =>
        OnTileSelected(tile, selectionInfo, recordForTest);
}
