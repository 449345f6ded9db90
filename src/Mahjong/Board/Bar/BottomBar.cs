using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Builds the bar: its two backgrounds, the masks that hide what lies past the last slot, and the
/// slots.</summary>
public static class BottomBar
{
    /// <summary>More slots than can be played: while a match is on its way out, tiles may lie past the end.</summary>
    private const int Slots = 12;

    /// <summary>Measures of the drawn bar in display pixels, at the reference size of the view.</summary>
    private const float PixelsPerUnit = 1920 / (2 * Constants.DEFAULT_ORTHOGRAPHIC_SIZE);
    private const float Width = 1032;
    private const float Height = 154;
    private const float FirstSlot = 82;
    private const float Pitch = 124;
    private const float MaskWithoutExtraSlot = 888;
    private const float TileSize = 100;

    /// <summary>Brings a tile and its thickness, which shows to the right and below, into the middle of the
    /// slot.</summary>
    public static readonly Vector2 TileShift = new(-5, 6);

    /// <summary>Behind the tiles that lie in the bar, in front of the board.</summary>
    private const int BackgroundOrder = -1;

    public static BottomBarManager Build(SceneObject? parent, Camera camera, Sprite closed, Sprite open)
    {
        var bar = new SceneObject("Bottom bar", parent);
        var slots = Enumerable.Range(0, Slots).Select(index => AddSlot(bar, index)).ToArray();
        var manager = bar.Add(new BottomBarManager
        {
            bottomBar = bar,
            bottomBarTiles = slots,
            sceneCamera = camera,
            cutoutRenderer = AddBackground(bar, "Seven slots", closed),
            fullRenderer = AddBackground(bar, "Eight slots", open),
            cutoutMask = AddMask(bar, "Mask of seven slots", MaskWithoutExtraSlot),
            fullMask = AddMask(bar, "Mask of eight slots", Width),
        });
        manager.OnExtraSlotStateChanged(unlocked: false);
        return manager;
    }

    private static BottomBarTileView AddSlot(SceneObject bar, int index)
    {
        var slot = new SceneObject($"Slot {index}", bar)
        {
            LocalPosition = new Vector3(
                new Vector2(FirstSlot + Pitch * index - Width / 2, 0) + TileShift, 0) / PixelsPerUnit,
            LocalScale = new Vector3(TileSize / PixelsPerUnit / TileTemplate.Scale),
        };
        return slot.Add<BottomBarTileView>(view => view.pos = index);
    }

    private static SpriteDrawer AddBackground(SceneObject bar, string name, Sprite sprite) =>
        new SceneObject(name, bar).Add<SpriteDrawer>(drawer =>
        {
            drawer.Sprite = sprite;
            drawer.Size = new Vector2(Width, Height) / PixelsPerUnit;
            drawer.SortingLayer = SortingLayer.Named(Constants.SORTING_BOTTOM_BAR);
            drawer.Order = BackgroundOrder;
        });

    /// <summary>Covers the slots from the left edge on, and the tiles' thickness above and below the bar.</summary>
    private static SceneObject AddMask(SceneObject bar, string name, float width)
    {
        var mask = new SceneObject(name, bar)
        {
            LocalPosition = new Vector3((width - Width) / 2 / PixelsPerUnit, 0, 0),
        };
        mask.Add<SpriteMask>(area => area.Size = new Vector2(width, Height) / PixelsPerUnit);
        return mask;
    }
}
