using Engine;

namespace Mahjong;

public static class ImageExtensions
{
    public static void SetAlpha(this Graphic image, float alpha) => image.Color = image.Color.WithAlpha(alpha);
}

public static class FloatExtensions
{
    /// <summary>Carries a value from one range to another; it may lie outside of both.</summary>
    public static float Remap(this float value, float inMin, float inMax, float outMin, float outMax) =>
        (value - inMin) / (inMax - inMin) * (outMax - outMin) + outMin;

    /// <inheritdoc cref="Remap(float, float, float, float, float)"/>
    public static float Remap(this int value, float inMin, float inMax, float outMin, float outMax) =>
        ((float)value).Remap(inMin, inMax, outMin, outMax);
}
