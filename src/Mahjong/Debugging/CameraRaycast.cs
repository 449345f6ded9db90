using Engine;

namespace Mahjong;

/// <summary>Writes the tile under the pointer to the log, each time that it is another one.</summary>
public sealed class CameraRaycast : Component
{
    private const float RayLength = 100;

    public Camera raycastCamera = null!;
    public LayerMask layerMask;

    /// <summary>Whether the tool is on.</summary>
    public bool rayIntersection;

    private string _activeTile = "";

    protected override void OnFrame()
    {
        if (!rayIntersection)
        {
            return;
        }
        var origin = raycastCamera.DisplayToWorld(Game.Input.Point);
        var hit = Game.Rays.Cast(origin, raycastCamera.Object.Forward, RayLength, layerMask);
        if (hit?.Object.GetFromParents<TileView>()?.TileName is { } tile && tile != _activeTile)
        {
            _activeTile = tile;
            Game.Log.Info(tile);
        }
    }
}
