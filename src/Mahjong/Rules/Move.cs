using Ostrel;

namespace Mahjong;

/// <summary>One tap that can be taken back. It is stored with the board: the maps as lists of keys and
/// values.</summary>
public sealed class Move : IJsonHooks
{
    /// <summary>The tapped tile.</summary>
    public int uniqueId;
    public int layerId;
    public List<int> reservedJokerIdsKeys = [];
    public List<int> reservedJokerIdsValues = [];
    public List<int> listOfTilesToRemoveKeys = [];
    public List<int> listOfTilesToRemoveValues = [];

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
        ReservedJokerIds = new(reservedJokerIdsKeys.Zip(reservedJokerIdsValues, KeyValuePair.Create));
        ListOfTilesToRemove = new(listOfTilesToRemoveKeys.Zip(listOfTilesToRemoveValues, KeyValuePair.Create));
    }
}
