/*
 * Maps a number between two limits to a share of the width and back. Setting the value passes it
 * through Limit, then Show moves handle and fill to match. A changed limit takes the same path.
 */
namespace Engine;

/// <summary>Lets the player choose a number by moving a handle from left to right.</summary>
public class Slider : HandleControl
{
    private float min;
    private float max = 1;
    private bool isWhole;
    private Image? fill;

    public float Min
    {
        get => min;
        set
        {
            min = value;
            // Limits the current value anew and redraws, since its share shifts even when the
            // number stays.
            Value = Value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = Value;
        }
    }

    /// <summary>Whether only whole numbers can be chosen.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Value = Value;
        }
    }

    /// <summary>Filled up to the value.</summary>
    public Image? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Show();
        }
    }

    private float Share => max > min ? (Value - min) / (max - min) : 0;

    /// <summary>
    /// Halves round to even, so 2.5 gives 2. The inner Max keeps Clamp from throwing while min
    /// exceeds max.
    /// </summary>
    private protected override float Limit(float number) =>
        Math.Clamp(isWhole ? MathF.Round(number) : number, min, MathF.Max(min, max));

    /// <summary>
    /// On the handle, the press keeps its offset: 0.53 against 0.5 gives 0.03.
    /// </summary>
    private protected override float FindGrip(PointerEvent e, float share) =>
        Handle is { } handle && handle.Rect.Contains(handle.FromDisplay(e.Point)) ? share - Share : 0;

    private protected override float GetValueAt(float share) => min + share * (max - min);

    private protected override void Show()
    {
        if (fill is not null)
        {
            fill.FillAmount = Share;
        }
        if (Handle is { } handle)
        {
            // Equal X anchors move the handle without stretching it.
            handle.AnchorMin = handle.AnchorMin with { X = Share };
            handle.AnchorMax = handle.AnchorMax with { X = Share };
        }
    }
}
