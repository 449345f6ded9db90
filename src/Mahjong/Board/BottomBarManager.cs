using Engine;

namespace Mahjong;

/// <summary>The bar under the board.</summary>
public sealed class BottomBarManager : Component
{
    private static readonly AppValue<BottomBarManager?> Registered = new();

    /// <summary>The slots from left to right.</summary>
    public BottomBarTileView[] bottomBarTiles = [];

    public static BottomBarManager? Get => Registered.Value;

    protected override void OnCreated() => Registered.Value = this;
}
