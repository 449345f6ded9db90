using Engine;

namespace Ostrel;

public static class TextureExtensions
{
    /// <summary>A sprite that shows the whole picture.</summary>
    public static Sprite ToSprite(this Picture picture) => new("", picture);
}
