using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>How tiles and layers are built. A tile's art is one unit wide; the tile itself is scaled.</summary>
public static class TileTemplate
{
    public const float Scale = 0.6f;

    /// <summary>The rays start a little in front of the tile, so that they never hit the tile itself.</summary>
    private const float RayDepth = -0.05f;

    /// <summary>Distance of the four ray points from the tile's middle.</summary>
    private const float QuarterCentre = 0.25f;

    public static SceneObject Build(SceneObject parent, TileSprites sprites)
    {
        var tile = new SceneObject("Tile", parent)
        {
            LocalScale = new Vector3(Scale),
            Layer = Engine.Layer.Named(nameof(SceneObjectLayer.InGameTile)),
        };
        var view = new TileView
        {
            shadowRenderer = AddSprite(tile, "Shadow", sprites.Shadow, 1),
            edgeRenderer = AddSprite(tile, "Edge", sprites.Edge, 1),
            backgroundRenderer = AddSprite(tile, "Body", sprites.Body, 1),
            tileRenderer = AddSprite(tile, "Face", null, sprites.PictureShare),
            normalBackground = sprites.Body,
            _inactiveColor = sprites.BlockedTint,
            raycastPoints =
            [
                AddRayPoint(tile, -1, -1), AddRayPoint(tile, 1, -1), AddRayPoint(tile, -1, 1), AddRayPoint(tile, 1, 1),
            ],
            layerMask = LayerMask.Of(Engine.Layer.Named(nameof(SceneObjectLayer.InGameTile))),
        };
        view.box = tile.Add<BoxCollider>();
        tile.Add(view);
        return tile;
    }

    public static SceneObject BuildLayer(SceneObject parent)
    {
        var layer = new SceneObject("Layer", parent);
        layer.Add<LayerView>();
        return layer;
    }

    private static SpriteDrawer AddSprite(SceneObject tile, string name, Sprite? sprite, float size) =>
        new SceneObject(name, tile).Add<SpriteDrawer>(drawer =>
        {
            drawer.Sprite = sprite;
            drawer.Size = new Vector2(size);
        });

    /// <summary>The rays follow the layers, of which not every one is shifted to the left. Without the turn they would lean
    /// too far and miss a tile that lies high above.</summary>
    private static SceneObject AddRayPoint(SceneObject tile, int x, int y) => new("Ray", tile)
    {
        LocalPosition = new Vector3(x * QuarterCentre, y * QuarterCentre, RayDepth),
        LocalAngles = new Vector3(0, -1.4f, 0),
    };
}

/// <summary>The pictures that every tile shares.</summary>
/// <param name="PictureShare">Size of the face on a tile of size 1.</param>
public sealed record TileSprites(Sprite Shadow, Sprite Edge, Sprite Body, Color BlockedTint, float PictureShare);
