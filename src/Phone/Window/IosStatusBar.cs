using Engine;

namespace Phone;

/// <summary>The status bar of a phone with iOS. Its style and its animation leave their trace only in the log of
/// calls.</summary>
public static class IosStatusBar
{
    private static readonly AppValue<bool> Shown = new();

    internal static bool IsShown => Shown.Value;

    public static void Show(bool isShown)
    {
        Device.Current.Calls.Add(nameof(IosStatusBar), nameof(Show), isShown);
        Shown.Value = isShown;
    }

    public static void SetStyle(int style) => Device.Current.Calls.Add(nameof(IosStatusBar), nameof(SetStyle), style);

    public static void SetAnimation(int animation) =>
        Device.Current.Calls.Add(nameof(IosStatusBar), nameof(SetAnimation), animation);
}
