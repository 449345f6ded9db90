using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Keeps the rectangle "SafeArea" below its canvas inside the part of the display that nothing covers, also
/// when the display changes.</summary>
public sealed class SafeAreaRectTransformResizer : Component
{
    private const string SafeAreaName = "SafeArea";

    private static readonly AppValue<Watch> Running = new(() => new Watch());

    /// <summary>The rectangle to fit; the child "SafeArea" when it is not set.</summary>
    public UiRect? safeAreaTransform;

    /// <summary>The display was turned or got another size. Heard only while there is a resizer.</summary>
    public static event Action? OnResolutionOrOrientationChanged
    {
        add => Running.Value.Changed += value;
        remove => Running.Value.Changed -= value;
    }

    /// <summary>Changes only the anchors.</summary>
    public void ApplySafeArea()
    {
        if (safeAreaTransform is { } target)
        {
            var area = Game.Display.SafeArea;
            target.AnchorMin = area.Position / Game.Display.Size;
            target.AnchorMax = (area.Position + area.Size) / Game.Display.Size;
        }
    }

    protected override void OnCreated()
    {
        safeAreaTransform ??= Object.Children.FirstOrDefault(child => child.Name == SafeAreaName)?.Rect;
        Running.Value.Resizers.Add(this);
        ApplySafeArea();
    }

    /// <summary>Whichever resizer looks first in a frame does it for all.</summary>
    protected override void OnFrame() => Running.Value.Look(Game.Display);

    protected override void OnDestroyed() => Running.Value.Resizers.Remove(this);

    /// <summary>The display as the resizers saw it last.</summary>
    private sealed class Watch
    {
        private Vector2 lastSize = Game.Current.Display.Size;
        private Rect lastSafeArea = Game.Current.Display.SafeArea;

        public event Action? Changed;

        public List<SafeAreaRectTransformResizer> Resizers { get; } = [];

        public void Look(Display display)
        {
            var hasNewSize = display.Size != lastSize;
            if (!hasNewSize && display.SafeArea == lastSafeArea)
            {
                return;
            }
            (lastSize, lastSafeArea) = (display.Size, display.SafeArea);
            foreach (var resizer in Resizers)
            {
                resizer.ApplySafeArea();
            }
            if (hasNewSize)
            {
                Game.Current.Log.Guard(Changed);
            }
        }
    }
}

/// <summary>Widths along the four sides of a rectangle.</summary>
public readonly record struct RectOffsetFloat(float left, float right, float top, float bottom)
{
    public float Horizontal => left + right;
    public float Vertical => top + bottom;
}

public static class VariousExtensions
{
    /// <summary>Display pixels per unit of the canvas around this rectangle; 1 without a canvas.</summary>
    public static float GetParentCanvasScaleFactor(this UiRect rect) =>
        rect.Object.GetFromParents<Canvas>()?.ScaleFactor ?? 1;

    /// <summary>Takes over another rectangle's anchors, place and size.</summary>
    public static void CopyFrom(this UiRect rect, UiRect target)
    {
        rect.AnchorMin = target.AnchorMin;
        rect.AnchorMax = target.AnchorMax;
        rect.AnchoredPosition = target.AnchoredPosition;
        rect.SizeDelta = target.SizeDelta;
    }
}
