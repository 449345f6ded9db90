using Engine;

namespace Mahjong;

/// <summary>One tap that can be taken back. It is stored with the board: the maps as lists of keys and
/// values.</summary>
public sealed class Move : IJsonHooks
{
    public int uniqueId;
    public int layerId;
    public List<int> reservedJokerIdsKeys = [];
    public List<int> reservedJokerIdsValues = [];
    public List<int> listOfTilesToRemoveKeys = [];
    public List<int> listOfTilesToRemoveValues = [];

    public Move()
    {
    }

    public Move(
        int tileUniqueId, int tileLayerId, OrderedDictionary<int, int> reservedJokers,
        OrderedDictionary<int, int> matchedTiles)
    {
        uniqueId = tileUniqueId;
        layerId = tileLayerId;
        ReservedJokerIds = reservedJokers;
        ListOfTilesToRemove = matchedTiles;
    }

    /// <summary>The board jokers that this tap reserved: unique id to layer id.</summary>
    public OrderedDictionary<int, int> ReservedJokerIds { get; private set; } = [];

    /// <summary>The tiles that this tap matched: unique id to layer id.</summary>
    public OrderedDictionary<int, int> ListOfTilesToRemove { get; private set; } = [];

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

    private static OrderedDictionary<int, int> Pair(List<int> keys, List<int> values) =>
        new(keys.Zip(values, KeyValuePair.Create));
}
