/*
 * Records a tap on a tile so that it can be reversed. UndoManager keeps the moves in the level's
 * list and calls Undo on the last one, which finds the tile, its matches and the reserved jokers
 * again by unique id and layer id. The maps serve during play; the key and value lists only carry
 * them through serialization, filled by OnBeforeSerialize and paired again by OnAfterDeserialize.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

public interface ICommand
{
    void Execute();

    void Undo(Action? onComplete);
}

/// <summary>One tap that can be taken back. It is stored with the board: the maps as lists of keys and
/// values.</summary>
public sealed class Move : ICommand, IJsonHooks
{
    public int uniqueId;
    public int layerId;
    /// <summary>
    /// Position i belongs to position i of the values list. The constructor fills only the maps, so
    /// these lists lag behind until OnBeforeSerialize.
    /// </summary>
    public List<int> reservedJokerIdsKeys = [];
    public List<int> reservedJokerIdsValues = [];
    public List<int> listOfTilesToRemoveKeys = [];
    public List<int> listOfTilesToRemoveValues = [];

    public Move()
    {
    }

    public Move(
        int tileUniqueId, int tileLayerId, OrderedDictionary<int, int> reservedJokers, List<TileView> matchedTiles)
    {
        uniqueId = tileUniqueId;
        layerId = tileLayerId;
        ReservedJokerIds = reservedJokers;
        foreach (var tile in matchedTiles)
        {
            // A tile listed twice is kept once, with its first layer.
            ListOfTilesToRemove.TryAdd(tile.uniqueId, tile.layerParent);
        }
    }

    /// <summary>The board jokers that this tap reserved: unique id to layer id.</summary>
    public OrderedDictionary<int, int> ReservedJokerIds { get; private set; } = [];

    /// <summary>The tiles that this tap matched: unique id to layer id.</summary>
    public OrderedDictionary<int, int> ListOfTilesToRemove { get; private set; } = [];

    /// <summary>
    /// Does nothing: UndoManager.AddCommand stores a move without executing it.
    /// </summary>
    public void Execute()
    {
    }

    /// <summary>Flies the tile back to its place. A match that it completed and that has not landed yet is called
    /// off.</summary>
    public void Undo(Action? onComplete)
    {
        var levelManager = LevelManager.Get!;
        var layer = levelManager.GetLayerView(layerId);
        var tile = layer.GetTileView(uniqueId);
        // Looked up before anything changes. If it throws, the tile is untouched and UndoCommand
        // keeps the move, though onStart has already run.
        var data = levelManager.GetTileDataFromTileView(tile)
            ?? throw new InvalidOperationException($"The tile {uniqueId} has no record");
        data.SetTileInBoard();
        // CameraRaycast is set to this layer only, so the tile must return to it to be tapped
        // again.
        tile.ChangeLayer(SceneObjectLayer.InGameTile);
        tile.SetMaskInteraction(MaskInteraction.None);
        tile.Subscribe();
        tile.SetCanMove(true);
        foreach (var (matchedId, matchedLayer) in ListOfTilesToRemove)
        {
            var matched = levelManager.GetLayerView(matchedLayer).GetTileView(matchedId);
            matched.SetEligibleToRemove(false);
            // The undone tile is among its own matches; without this check its record would go
            // from the board back to the bar.
            if (matched != tile)
            {
                levelManager.GetTileDataFromTileView(matched)?.SetTileInBottomBar();
            }
        }
        layer.isCleared = false;
        layer.AddTileViewToRemainingList(tile);
        // Read before SetTarget below replaces it.
        var slot = tile.GetLastTarget()!;
        tile.Object.SetParent(layer.Object);
        var start = data.startPositionOnBoard;
        var layerPosition = layer.Object.Position;
        GameManager.Get!.ShiftListLeftWhenUndo(slot);
        // A higher layer gets a smaller z, nearer to the camera at z -100: start.z 0 on layer 3
        // gives -3.
        tile.SetTarget(new Vector3(
            start.x + layerPosition.X, start.y + layerPosition.Y, start.z - layerId), null);
        foreach (var (jokerId, jokerLayer) in ReservedJokerIds)
        {
            levelManager.GetLayerView(jokerLayer).GetTileView(jokerId).SetClickable(true);
        }
        tile.AnimateTile(() =>
        {
            onComplete?.Invoke();
            tile.SetSortingLayer(Constants.SORTING_DEFAULT);
        });
    }

    public void OnBeforeSerialize()
    {
        reservedJokerIdsKeys = [.. ReservedJokerIds.Keys];
        reservedJokerIdsValues = [.. ReservedJokerIds.Values];
        listOfTilesToRemoveKeys = [.. ListOfTilesToRemove.Keys];
        listOfTilesToRemoveValues = [.. ListOfTilesToRemove.Values];
    }

    public void OnAfterDeserialize()
    {
        ReservedJokerIds = Pair(reservedJokerIdsKeys, reservedJokerIdsValues);
        ListOfTilesToRemove = Pair(listOfTilesToRemoveKeys, listOfTilesToRemoveValues);
    }

    /// <summary>
    /// Keys 7, 9 with values 0, 2 give 7 to 0 and 9 to 2. Zip drops the surplus of a longer list; a
    /// repeated key throws.
    /// </summary>
    private static OrderedDictionary<int, int> Pair(List<int> keys, List<int> values) =>
        new(keys.Zip(values, KeyValuePair.Create));
}
