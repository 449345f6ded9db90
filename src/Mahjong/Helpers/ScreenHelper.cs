using System.Numerics;
using Engine;

namespace Mahjong;

public enum CameraType
{
    Orthographic,
    Perspective,
}

/// <summary>What fits into a camera's view.</summary>
public static class ScreenHelper
{
    /// <summary>Boxes whose sides differ by less than this share count as squares.</summary>
    private const float SameLength = 1e-6f;

    public static Vector2 GetSizeOfScreenInWorldCoordinates(Camera camera, CameraType type)
    {
        switch (type)
        {
            case CameraType.Orthographic:
                return camera.ViewSize;
            case CameraType.Perspective:
                var corner = camera.DisplayToWorld(Game.Current.Display.Size);
                return 2 * new Vector2(corner.X, corner.Y);
            default:
                return Vector2.Zero;
        }
    }

    public static Rect CalculateTargetsBoundingBox(SerializedVector2[] targets) => Rect.FromCorners(
        new Vector2(targets.Min(target => target.x), targets.Min(target => target.y)),
        new Vector2(targets.Max(target => target.x), targets.Max(target => target.y)));

    /// <summary>The camera size that shows a whole box.</summary>
    public static float CalculateOrthographicSize(Rect boundingBox, float cameraAspect, float padding)
    {
        var isWide = boundingBox.Width - boundingBox.Height > SameLength * boundingBox.Height;
        return (isWide ? boundingBox.Width : boundingBox.Height) / (2 * cameraAspect) + padding;
    }
}

public static class TransformHelper
{
    /// <summary>Halfway between two points of the world, one of which moves with the camera's size.</summary>
    public static float CenterYBetweenTwoReferences(Vector3 position1, Vector3 position2, Camera? camera = null) =>
        (position2.Y + position1.Y * ((camera ?? Camera.Main!).Size / Constants.DEFAULT_ORTHOGRAPHIC_SIZE)) * 0.5f;
}
