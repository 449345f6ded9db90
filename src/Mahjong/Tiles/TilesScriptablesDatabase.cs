using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>The catalogue of all faces.</summary>
[AssetPath("tiles.json")]
public sealed class TilesScriptablesDatabase : SingletonDataAsset<TilesScriptablesDatabase>, IAssetLoaded
{
    /// <summary>The faces that levels deal.</summary>
    public List<TileScriptable> normalTiles = [];

    /// <summary>The joker and the face that hidden tiles show.</summary>
    public List<TileScriptable> specialTiles = [];

    [JsonIgnore]
    public OrderedDictionary<int, TileScriptable> AllTiles { get; } = [];

    [JsonIgnore]
    public Dictionary<TileGroup, List<TileScriptable>> TileGroups { get; } = [];

    /// <summary>The faces of these groups, in their order.</summary>
    public List<TileScriptable> GetTilesGroup(IEnumerable<TileGroup> groups) =>
        groups.SelectMany(group => TileGroups[group]).ToList();

    public void OnLoaded()
    {
        foreach (var tile in specialTiles.Concat(normalTiles))
        {
            if (!AllTiles.TryAdd(tile.id, tile))
            {
                throw new AssetException($"The tile id {tile.id} occurs twice in the catalogue");
            }
        }
        foreach (var group in AllTiles.Values.GroupBy(tile => tile.tileGroup))
        {
            TileGroups.Add(group.Key, group.ToList());
        }
    }
}
