using System.Numerics;

namespace Engine;

/// <summary>An orthographic view of the world that fills the display.</summary>
public sealed class Camera : Component
{
    private float size = 5;

    /// <summary>Half the height of the view in world units.</summary>
    public float Size
    {
        get => size;
        set
        {
            size = value;
            Game.Layout.FitCanvases();
        }
    }

    /// <summary>The camera that shows the world: the first one on an active object.</summary>
    public static Camera? Main => Game.Scenes.Find<Camera>();

    public float Aspect => Game.Display.Aspect;

    /// <summary>Width and height of the view in world units.</summary>
    public Vector2 ViewSize => new(2 * Size * Aspect, 2 * Size);

    public float PixelsPerUnit => Game.Display.Height / (2 * Size);

    /// <summary>Turns world coordinates into display pixels.</summary>
    public Matrix3x2 ToDisplay
    {
        get
        {
            var scale = PixelsPerUnit;
            var position = Object.Position;
            return new Matrix3x2(
                scale, 0, 0, scale, Game.Display.Width / 2f - position.X * scale,
                Game.Display.Height / 2f - position.Y * scale);
        }
    }

    public Vector2 WorldToDisplay(Vector3 world) => Vector2.Transform(new Vector2(world.X, world.Y), ToDisplay);

    /// <summary>The point of the world under a point of the display, at the camera's own depth.</summary>
    public Vector3 DisplayToWorld(Vector2 point)
    {
        var display = Game.Display;
        return Object.Position + new Vector3((point - display.Size / 2) / PixelsPerUnit, 0);
    }

    /// <summary>Paints what the camera shows now, without the screens that lie straight on the display. It takes longer
    /// than a frame.</summary>
    public PixelPicture TakePicture(int width, int height) => PixelPicture.Draw(width, height, PixelFormat.Color, canvas =>
    {
        canvas.Scale((float)width / Game.Display.Width, (float)height / Game.Display.Height);
        QuadPainter.Paint(canvas, Game.Drawing.View(this), Game.Display);
    });
}
