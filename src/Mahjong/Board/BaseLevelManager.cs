using Engine;

namespace Mahjong;

/// <summary>Turns the layers of a level into objects on the board and finds tiles.</summary>
public abstract class BaseLevelManager : Component
{
    /// <summary>The layers that still have tiles on the board, the bottom one first.</summary>
    public abstract List<LayerData> GetAvailableLayers();

    /// <summary>The view of a tile that is on the board.</summary>
    public abstract TileView GetTileViewInBoard(TileData tileData);
}
