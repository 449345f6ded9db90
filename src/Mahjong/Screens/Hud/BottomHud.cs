using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>The power-ups under the bar.</summary>
public sealed class BottomHud : Component
{
    /// <summary>The part that the board must not touch: the power-ups and the bar above them.</summary>
    public UiRect bound = null!;

    /// <summary>The point of the world at its upper edge.</summary>
    public Vector3 BoundPos => bound.GetWorldPosition(RectTransformWorldPos.Top);

    protected override void OnStarted() => MahjongEventsManager.Get!.OnBottomHudPositionSet(Object, this);
}
