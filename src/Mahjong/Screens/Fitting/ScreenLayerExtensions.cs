using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

public static class ScreenLayerExtensions
{
    /// <summary>Creates a canvas of this layer for a screen that is drawn for the display's usual size.</summary>
    public static Canvas AddCanvas(this ScreenLayer layer, string name)
    {
        var canvas = new SceneObject(name).Add<Canvas>(canvas =>
        {
            canvas.ReferenceSize = new Vector2(1080, 1920);
            canvas.Order = (int)layer;
        });
        canvas.Object.Add<GameCanvasMatchWidthOrHeight>();
        return canvas;
    }
}
