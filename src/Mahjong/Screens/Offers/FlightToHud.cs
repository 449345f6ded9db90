using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>The way of power-ups down to the HUD, which counts each of them as it arrives.</summary>
/// <param name="Aside">Where they turn, seen from their place: a small swing to the side.</param>
/// <param name="End">Where they end.</param>
public sealed record FlightToHud(Vector3 Aside, Vector3 End)
{
    private const float TimeBetweenItems = 0.25f;
    private const float Duration = 0.75f;
    private const float CountDelay = 0.5f;

    /// <summary>Lets the items fly one after the other.</summary>
    /// <returns>When the last one has arrived.</returns>
    public float Insert(Sequence sequence, float start, IReadOnlyList<OfferItem> items)
    {
        foreach (var item in items)
        {
            sequence.Insert(start, Fly(item.Holder));
            sequence.Insert(start + CountDelay, () => DataManager.Get!.TellOfPowerUp(item.PowerUp));
            sequence.Insert(start, item.Group.FadeTo(0, Duration).With(Ease.InOutQuart));
            start += TimeBetweenItems;
        }
        return start - TimeBetweenItems + Duration;
    }

    private Tween Fly(SceneObject item)
    {
        var start = item.LocalPosition;
        var turningPoint = Aside.Length() / (Aside.Length() + (End - Aside).Length());
        var way = 0f;
        return Game.Current.Tweens.Value(() => way, Show, 1, Duration, item).With(Ease.InOutQuart);

        void Show(float share)
        {
            way = share;
            item.LocalPosition = start + (share < turningPoint
                ? Aside * (share / turningPoint)
                : Vector3.Lerp(Aside, End, (share - turningPoint) / (1 - turningPoint)));
        }
    }
}
