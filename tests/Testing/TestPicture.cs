using System.Numerics;
using Engine;
using SkiaSharp;

namespace Testing;

/// <summary>A picture that has a size and nothing on it.</summary>
public sealed class TestPicture(float width, float height) : Picture
{
    public override Vector2 Size => new(width, height);

    public override void Paint(SKCanvas canvas) { }
}
