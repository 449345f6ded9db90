using System.Numerics;

namespace Mahjong;

/// <summary>
/// Which tile lies on which. Tiles are numbered in deal order: layers from the ground up, each row by row. Layers are
/// centred on each other; their shifts for play do not count.
/// </summary>
public static partial class LevelScriptableExtensions
{
    /// <summary>The centres of a tile's quarters, in quarters of a tile from its own centre.</summary>
    private static readonly (int X, int Y, TileContacts Quarter)[] Quarters =
    [
        (-1, 1, TileContacts.TOP_LEFT),
        (1, 1, TileContacts.TOP_RIGHT),
        (-1, -1, TileContacts.BOTTOM_LEFT),
        (1, -1, TileContacts.BOTTOM_RIGHT),
    ];

    /// <summary>What lies on each tile, in the order of the tiles. Two tiles touch where the centres of their quarters
    /// lie on each other.</summary>
    public static List<TilesBlockingMap> CreateBlockingTilesMap(this Level level, bool calculateContacts)
    {
        var layers = NumberTiles(level).ConvertAll(layer => layer.Tiles.ConvertAll(tile => (tile.Id, Centre: (
            X: 4 * tile.Column - 2 * layer.Layer.Columns,
            Y: LatticeHeight(layer.Layer) - 4 * tile.Row + 2 * layer.Layer.Rows))));
        var quarters = layers.ConvertAll(tiles => tiles
            .SelectMany(tile => Quarters.Select(
                quarter => (Point: (tile.Centre.X + quarter.X, tile.Centre.Y + quarter.Y), tile.Id)))
            .ToDictionary(quarter => quarter.Point, quarter => quarter.Id));
        return MapTiles(layers, (map, lower, upperLayer) =>
        {
            foreach (var (x, y, quarter) in Quarters)
            {
                if (!quarters[upperLayer].TryGetValue((lower.Centre.X + x, lower.Centre.Y + y), out var upperId))
                {
                    continue;
                }
                var blocker = map.tilesBlockingThisTile.Find(known => known.tileUniqueId == upperId);
                if (blocker is null)
                {
                    blocker = new BlockerTile { tileUniqueId = upperId };
                    map.tilesBlockingThisTile.Add(blocker);
                }
                if (calculateContacts)
                {
                    blocker.contacts++;
                    blocker.contactFlags |= quarter;
                }
            }
        });
    }

    /// <summary>As <see cref="CreateBlockingTilesMap"/>, but two tiles touch when their centres are less than a tile
    /// apart.</summary>
    public static List<TilesBlockingMap> CreateBlockingTilesMapUsingDistance(this Level level, bool calculateContacts)
    {
        var layers = NumberTiles(level).ConvertAll(layer => layer.Tiles.ConvertAll(tile => (
            tile.Id,
            Centre: new Vector2(
                tile.Column - layer.Layer.Columns / 2f,
                layer.Layer.position.Y / TileSize + layer.Layer.Rows / 2f - tile.Row))));
        return MapTiles(layers, (map, lower, upperLayer) =>
        {
            foreach (var upper in layers[upperLayer])
            {
                var way = upper.Centre - lower.Centre;
                var distance = way.Length();
                if (distance >= 1 || 1 - distance < 1e-6f)
                {
                    continue;
                }
                var (contacts, flags) = calculateContacts ? FindContacts(way, distance) : (0, TileContacts.NONE);
                map.tilesBlockingThisTile.Add(
                    new BlockerTile { tileUniqueId = upper.Id, contacts = contacts, contactFlags = flags });
            }
        });
    }

    /// <summary>Width and height, in quarters of a tile, of a grid that holds all layers.</summary>
    public static (int Width, int Height) GlobalGridSize(this IReadOnlyList<Layer> layers)
    {
        var widest = layers.MaxBy(layer => layer.layerSize.x)!;
        var highest = layers.Max(layer =>
            layer.layerSize.y + Math.Abs(MathF.Round(layer.position.Y / (TileSize / 2), MidpointRounding.ToEven)));
        return (4 * widest.Columns + 2, 4 * (int)MathF.Max(highest, widest.layerSize.y) + 2);
    }

    /// <summary>Builds one entry for each tile and lets it look at every layer above the tile's own.</summary>
    private static List<TilesBlockingMap> MapTiles<T>(
        List<List<(int Id, T Centre)>> layers, Action<TilesBlockingMap, (int Id, T Centre), int> addBlockers)
    {
        var maps = new List<TilesBlockingMap>();
        for (var layer = 0; layer < layers.Count; layer++)
        {
            foreach (var tile in layers[layer])
            {
                var map = new TilesBlockingMap { tileUniqueId = tile.Id };
                for (var upperLayer = layer + 1; upperLayer < layers.Count; upperLayer++)
                {
                    addBlockers(map, tile, upperLayer);
                }
                maps.Add(map);
            }
        }
        return maps;
    }

    private static List<(Layer Layer, List<(int Id, int Row, int Column)> Tiles)> NumberTiles(Level level)
    {
        var plain = new Level { layers = level.layers.ConvertAll(layer => new Layer(layer)) };
        plain.RemoveOffsetsFromLayers();
        var nextId = 0;
        return plain.layers.ConvertAll(layer => (layer, Enumerable.Range(0, layer.Rows * layer.Columns)
            .Where(cell => layer.layout[cell] != 0)
            .Select(cell => (nextId++, cell / layer.Columns, cell % layer.Columns))
            .ToList()));
    }

    /// <summary>How high a layer stands, in quarters of a tile.</summary>
    private static int LatticeHeight(Layer layer) =>
        (int)Math.Round((double)(layer.position.Y / TileSize * 4), MidpointRounding.ToEven);

    private static (int Contacts, TileContacts Flags) FindContacts(Vector2 way, float distance)
    {
        const float aligned = 0.2f;
        const TileContacts top = TileContacts.TOP_LEFT | TileContacts.TOP_RIGHT;
        const TileContacts bottom = TileContacts.BOTTOM_LEFT | TileContacts.BOTTOM_RIGHT;
        const TileContacts left = TileContacts.TOP_LEFT | TileContacts.BOTTOM_LEFT;
        const TileContacts right = TileContacts.TOP_RIGHT | TileContacts.BOTTOM_RIGHT;
        var vertical = way.Y < 0 ? bottom : top;
        var horizontal = way.X < 0 ? left : right;
        return MathF.Round(distance * 10, MidpointRounding.ToEven) switch
        {
            0 => (4, top | bottom),
            5 when MathF.Abs(way.X) < aligned => (2, vertical),
            5 when MathF.Abs(way.Y) < aligned => (2, horizontal),
            5 => (2, TileContacts.NONE),
            _ => (1, vertical & horizontal),
        };
    }
}
