using System.Numerics;

namespace Engine;

/// <summary>Shows and changes which part of something long is in view: 0 is its left or lower end. It is out of sight while
/// all is in view.</summary>
public class Scrollbar : HandleControl
{
    private float size = 0.2f;
    private bool isVertical;

    /// <summary>The share that is in view, which is the handle's length.</summary>
    public float Size
    {
        get => size;
        set
        {
            size = Math.Clamp(value, 0, 1);
            Object.SetActive(size < 1);
            Show();
        }
    }

    public bool IsVertical
    {
        get => isVertical;
        set
        {
            isVertical = value;
            Show();
        }
    }

    private protected override int Axis => isVertical ? 1 : 0;

    private protected override float Limit(float number) => Math.Clamp(number, 0, 1);

    /// <summary>A press beside the handle brings its middle there.</summary>
    private protected override float FindGrip(PointerEvent e, float share)
    {
        var place = share - Value * (1 - size);
        return place >= 0 && place <= size ? place : size / 2;
    }

    private protected override float GetValueAt(float share) => size < 1 ? share / (1 - size) : Value;

    private protected override void Show()
    {
        if (Handle is { } handle)
        {
            var start = Value * (1 - size);
            var (min, max) = (Vector2.Zero, Vector2.One);
            min[Axis] = start;
            max[Axis] = start + size;
            handle.AnchorMin = min;
            handle.AnchorMax = max;
        }
    }
}
