/*
 * Keeps the four outermost tile points of a level and copies them into vectors of their own, so
 * that shifting a played level's edges leaves those of the designed layout where they were.
 */
namespace Mahjong;

/// <summary>The outermost tile positions of a level. A new record is inside out, so that it can be widened by minimum
/// and maximum.</summary>
public sealed class LevelBoundaries
{
    /// <summary>
    /// With tiles at x 3 and 5, the minimum goes from 100 to 3 and the maximum from -100 to 5; this
    /// works for positions between -100 and 100.
    /// </summary>
    public SerializedVector2 leftMostTilePos = new(100, 0);
    public SerializedVector2 rightMostTilePos = new(-100, 0);
    public SerializedVector2 topMostTilePos = new(0, -100);
    public SerializedVector2 bottomMostTilePos = new(0, 100);

    public LevelBoundaries()
    {
    }

    public LevelBoundaries(LevelBoundaries source) => this.Copy(source);

    public SerializedVector2[] ToArray() => [leftMostTilePos, rightMostTilePos, topMostTilePos, bottomMostTilePos];

    public string GetHashString() => $"{leftMostTilePos}{rightMostTilePos}{topMostTilePos}{bottomMostTilePos}";
}

public static class LevelBoundariesExtensions
{
    public static void Copy(this LevelBoundaries boundaries, LevelBoundaries source)
    {
        boundaries.leftMostTilePos = Copy(source.leftMostTilePos);
        boundaries.rightMostTilePos = Copy(source.rightMostTilePos);
        boundaries.topMostTilePos = Copy(source.topMostTilePos);
        boundaries.bottomMostTilePos = Copy(source.bottomMostTilePos);

        static SerializedVector2 Copy(SerializedVector2 vector) => new(vector.x, vector.y);
    }
}
