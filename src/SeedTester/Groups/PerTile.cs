using System.Runtime.CompilerServices;

namespace SeedTester;

/// <summary>A value for each tile, in place; a byte is always a valid index.</summary>
[InlineArray(Length)]
internal struct PerTile<T>
{
    public const int Length = 256;

    private T first;
}

/// <summary>A value for each face, in place.</summary>
[InlineArray(Length)]
internal struct PerFace<T>
{
    public const int Length = 96;

    private T first;
}
