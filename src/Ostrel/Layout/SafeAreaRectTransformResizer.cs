using Engine;

namespace Ostrel;

/// <summary>Keeps the rectangle "SafeArea" below its canvas inside the part of the display that nothing covers.</summary>
public sealed class SafeAreaRectTransformResizer : Component
{
    private const string SafeAreaName = "SafeArea";

    /// <summary>The rectangle to fit; the child "SafeArea" when it is not set.</summary>
    public UiRect? safeAreaTransform;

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

    /// <summary>The display never changes while the game runs, so once is enough.</summary>
    protected override void OnCreated()
    {
        safeAreaTransform ??= Object.Children.FirstOrDefault(child => child.Name == SafeAreaName)?.Rect;
        ApplySafeArea();
    }
}
