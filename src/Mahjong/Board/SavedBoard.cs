namespace Mahjong;

/// <summary>Brings a board in order that was saved while matched tiles were still on their way.</summary>
public static class SavedBoard
{
    /// <summary>Refuses a board whose layers and tiles do not lie where they say.</summary>
    public static void Check(LevelRuntimeData board)
    {
        foreach (var (index, (layerId, layer)) in board.LayerData.Index())
        {
            if (layerId != index || layer.layerId != index
                || layer.TilesInLayer.Any(tile => tile.Value.uniqueId != tile.Key || tile.Value.layerId != index))
            {
                throw new InvalidDataException($"The saved layer {index} is numbered wrongly");
            }
        }
    }

    /// <summary>
    /// Does what the landing of a match would have done: reserved jokers take its face, its tiles and their undo steps
    /// are gone, the bar has no gaps and shows the faces of its question tiles.
    /// </summary>
    public static void FinishPendingMatches(LevelRuntimeData board)
    {
        var tiles = board.LayerData.Values.SelectMany(layer => layer.TilesInLayer).ToDictionary();
        foreach (var match in board.undoList.Where(move => move.ListOfTilesToRemove.Count > 0).ToArray())
        {
            var face = match.ListOfTilesToRemove.Keys
                .Select(id => tiles.GetValueOrDefault(id))
                .FirstOrDefault(tile => tile is not null && tile.tileType != TileType.Joker);
            foreach (var id in match.ReservedJokerIds.Keys)
            {
                if (face is not null && tiles.TryGetValue(id, out var joker))
                {
                    joker.sharedId = face.sharedId;
                    joker.tileType = TileType.Normal;
                }
            }
            board.undoList.RemoveAll(move => match.ListOfTilesToRemove.ContainsKey(move.uniqueId));
        }
        var held = board.bottomTilesData
            .Select(slot => tiles.GetValueOrDefault(slot.tileHoldingUniqueId))
            .Where(tile => tile is { isInBottomBar: true })
            .ToArray();
        for (var i = 0; i < board.bottomTilesData.Length; i++)
        {
            board.bottomTilesData[i].SetId(i < held.Length ? held[i]!.uniqueId : BottomBarTileData.Nothing);
        }
        foreach (var tile in held)
        {
            if (tile!.tileType == TileType.Question)
            {
                tile.tileType = TileType.Normal;
            }
        }
        // A tile that no slot holds has left the game.
        foreach (var tile in tiles.Values.Except(held).Where(tile => tile is { isInBottomBar: true }))
        {
            tile!.isInBottomBar = false;
        }
    }
}
