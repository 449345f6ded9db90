/*
 * Takes one tap back by reversing its effects on the board's shared managers. The tile's record
 * and view return to their board state, a pending match is called off, the bar closes its gap and
 * the tile is sent home. All this state changes at once; only the caller's callback and the final
 * sorting layer wait for the animation.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>How the board takes a tap back.</summary>
public static class UndoneMove
{
    /// <summary>Flies the tile back to its place. A match that it completed and that has not landed yet is called
    /// off.</summary>
    public static void Undo(this Move move, Action? onComplete)
    {
        var levelManager = LevelManager.Get!;
        var layer = levelManager.GetLayerView(move.layerId);
        var tile = layer.GetTileView(move.uniqueId);
        var data = levelManager.GetTileDataFromTileView(tile)
            ?? throw new InvalidOperationException($"The tile {move.uniqueId} has no record");
        data.SetTileInBoard();
        tile.ChangeLayer(SceneObjectLayer.InGameTile);
        tile.SetMaskInteraction(MaskInteraction.None);
        tile.Subscribe();
        tile.SetCanMove(true);
        foreach (var (matchedId, matchedLayer) in move.ListOfTilesToRemove)
        {
            var matched = levelManager.GetLayerView(matchedLayer).GetTileView(matchedId);
            matched.SetEligibleToRemove(false);
            // The tapped tile's record was already set to the board above, so marking it as lying
            // in the bar here would undo that.
            if (matched != tile)
            {
                levelManager.GetTileDataFromTileView(matched)?.SetTileInBottomBar();
            }
        }
        layer.isCleared = false;
        layer.AddTileViewToRemainingList(tile);
        // Read before SetTarget below gives the tile a new target, since the bar needs the old
        // slot to close the gap.
        var slot = tile.GetLastTarget()!;
        tile.Object.SetParent(layer.Object);
        var start = data.startPositionOnBoard;
        var layerPosition = layer.Object.Position;
        BottomBarManager.Get!.ShiftListLeftWhenUndo(slot);
        // The start position is relative to the layer in x and y, while z drops by the layer id: a
        // start z of 5 on layer 2 gives 3.
        tile.SetTarget(new Vector3(
            start.x + layerPosition.X, start.y + layerPosition.Y, start.z - move.layerId), null);
        foreach (var (jokerId, jokerLayer) in move.ReservedJokerIds)
        {
            levelManager.GetLayerView(jokerLayer).GetTileView(jokerId).SetClickable(true);
        }
        tile.AnimateTile(() =>
        {
            onComplete?.Invoke();
            tile.SetSortingLayer(Constants.SORTING_DEFAULT);
        });
    }
}
