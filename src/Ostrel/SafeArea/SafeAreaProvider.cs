using Engine;

namespace Ostrel;

/// <summary>Takes the notches from the display's safe area.</summary>
public sealed class SafeAreaProvider : INotchProvider
{
    public float TopNotchHeight => Display.Height - SafeArea.Height - SafeArea.Y;
    public float BottomNotchHeight => SafeArea.Y;
    public float LeftNotchWidth => SafeArea.X;
    public float RightNotchWidth => Display.Width - SafeArea.Width - SafeArea.X;

    private static Display Display => Game.Current.Display;
    private static Rect SafeArea => Display.SafeArea;
}
