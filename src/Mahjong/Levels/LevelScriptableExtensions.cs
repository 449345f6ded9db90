using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Turns designed layouts into levels to play and back. A played level's layers are shifted, so that the stack
/// looks three-dimensional.</summary>
public static partial class LevelScriptableExtensions
{
    /// <summary>Width and height of a tile in world units.</summary>
    internal const float TileSize = 0.6f;

    /// <summary>Names recovered layouts' author.</summary>
    private const string RecoveryAuthor = "recovery";

    /// <summary>How far a tile's picture reaches beyond its cell.</summary>
    private const float TileThickness = 0.08f;

    /// <param name="level">What is filled.</param>
    /// <param name="databaseLevel">The layout as it was designed.</param>
    /// <param name="patchForGame">Shifts the layers for play.</param>
    public static void FromLevelDatabase(this Level level, DatabaseLevel databaseLevel, bool patchForGame)
    {
        level.levelID = databaseLevel.levelID;
        level.levelName = databaseLevel.levelName;
        level.layers = (databaseLevel.layers ?? []).ConvertAll(layer => new Layer(layer));
        level.boundaries = new LevelBoundaries(databaseLevel.levelBoundaries ?? new LevelBoundaries());
        level.tileSettings = databaseLevel.tileSettings ?? new TileSettings();
        if (patchForGame)
        {
            level.AddOffsetsToLayers();
        }
    }

    /// <summary>Shifts every layer up and, when it is as large as the one below, a little to the left.</summary>
    public static void AddOffsetsToLayers(this Level level)
    {
        WidenBoundaries(level.boundaries, level.layers.Count, 1);
        ShiftLayers(level.layers, level.boundaries, 1);
    }

    /// <summary>Puts every layer back to its plain position and tells where it now stands.</summary>
    public static OrderedDictionary<int, Vector3> RemoveOffsetsFromLayers(this Level level)
    {
        for (var k = 1; k < level.layers.Count; k++)
        {
            var own = level.layers[k].position;
            level.layers[k].position = new Vector3(0, own.Y - k * Constants.LAYER_OFFSET_Y, own.Z);
        }
        return new(level.layers.Select((layer, k) => KeyValuePair.Create(k, layer.position)));
    }

    /// <summary>Makes the layout of a level available to the editor again. It takes over the level's own parts and
    /// moves them, so the level is no longer fit for play.</summary>
    public static void ToRecoverLevelDatabase(this DatabaseLevel databaseLevel, Level level, string group)
    {
        databaseLevel.levelID = level.levelID;
        databaseLevel.levelName = level.levelName + "_RECOVER";
        databaseLevel.layers = level.layers;
        databaseLevel.tileSettings = level.tileSettings;
        databaseLevel.levelBoundaries = level.boundaries;
        databaseLevel.comment = "";
        databaseLevel.created = databaseLevel.modified = Game.Current.Clock.GetLocalNow().DateTime;
        databaseLevel.createdBy = databaseLevel.lastModifiedBy = RecoveryAuthor;
        databaseLevel.thumbnail = [];
        databaseLevel.group = group;
        WidenBoundaries(level.boundaries, level.layers.Count, -1);
        ShiftLayers(level.layers, level.boundaries, -1);
    }

    private static void WidenBoundaries(LevelBoundaries boundaries, int layers, int sign)
    {
        boundaries.topMostTilePos.y += sign * (layers * Constants.LAYER_OFFSET_Y + TileThickness);
        boundaries.bottomMostTilePos.y -= sign * TileThickness;
        boundaries.rightMostTilePos.x += sign * TileThickness;
    }

    private static void ShiftLayers(List<Layer> layers, LevelBoundaries boundaries, int sign)
    {
        for (var k = 1; k < layers.Count; k++)
        {
            var x = layers[k - 1].position.X;
            if (layers[k].layerSize.Equals(layers[k - 1].layerSize))
            {
                boundaries.leftMostTilePos.x += sign * Constants.LAYER_OFFSET_X;
                x += sign * Constants.LAYER_OFFSET_X;
            }
            var own = layers[k].position;
            layers[k].position = new Vector3(x, k * (sign * Constants.LAYER_OFFSET_Y) + own.Y, own.Z);
        }
    }
}
