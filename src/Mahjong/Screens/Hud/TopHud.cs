using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>The strip above the board.</summary>
public sealed class TopHud : Component
{
    /// <summary>The part of the strip that the board must not touch.</summary>
    public UiRect bound = null!;

    /// <summary>The point of the world at its lower edge.</summary>
    public Vector3 BoundPos => bound.GetWorldPosition(RectTransformWorldPos.Bottom);
}
