using System.Globalization;
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Lets the points of a match rise from where it landed; only the latest show.</summary>
public sealed class PointsBubblePopup : Component
{
    private ObjectPooler _objectPooler = null!;
    private PointsPopup? _latest;

    public void OnPlayerScored(float points, Vector2 spawnPos)
    {
        _latest?.GiveWay();
        _latest = _objectPooler.GetPooledSceneObjectClass<PointsPopup>();
        _latest?.SetTextAndShow(
            (int)points / Scoring.Get.pointsOfMatch, points.ToString(CultureInfo.InvariantCulture), spawnPos);
    }

    protected override void OnCreated() => _objectPooler = Object.Get<ObjectPooler>()!;
}
