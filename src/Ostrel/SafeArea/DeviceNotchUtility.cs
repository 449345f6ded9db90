/*
 * Answers how far notches reach in from each edge by asking one provider, which the factory picks:
 * the notch file in the editor, otherwise the display's safe area. The yes-or-no properties and
 * the debug text derive from those four numbers, so they agree with the provider whichever it is.
 */
using Engine;

namespace Ostrel;

/// <summary>How far the device's cut-outs reach into the display, in pixels.</summary>
public static class DeviceNotchUtility
{
    private static readonly AppValue<INotchProvider> NotchProvider = new(NotchProviderFactory.CreateNotchProvider);

    public static float TopNotchHeight => NotchProvider.Value.TopNotchHeight;
    public static float BottomNotchHeight => NotchProvider.Value.BottomNotchHeight;
    public static float LeftNotchWidth => NotchProvider.Value.LeftNotchWidth;
    public static float RightNotchWidth => NotchProvider.Value.RightNotchWidth;

    public static bool HasTopNotch => TopNotchHeight > 0;
    public static bool HasBottomNotch => BottomNotchHeight > 0;
    public static bool HasLeftNotch => LeftNotchWidth > 0;
    public static bool HasRightNotch => RightNotchWidth > 0;
    public static bool HasNotch => HasTopNotch || HasBottomNotch || HasLeftNotch || HasRightNotch;

    /// <summary>
    /// Comes straight from the display, not from the provider. When the notch file is in use, the
    /// debug text can therefore show a safe area that does not match the notches above it.
    /// </summary>
    private static Rect SafeArea => Game.Current.Display.SafeArea;

    public static string DebugString => $"""
        Notch Data
        Has Notch: {HasNotch}
        Top: {HasTopNotch}, height: {TopNotchHeight}
        Bottom: {HasBottomNotch}, height: {BottomNotchHeight}
        Left: {HasLeftNotch}, width: {LeftNotchWidth}
        Right: {HasRightNotch}, width: {RightNotchWidth}
        Screen Size: {Game.Current.Display.Width} x {Game.Current.Display.Height}
        Screen.safeArea: {SafeArea.Width} x {SafeArea.Height} at {SafeArea.X}, {SafeArea.Y}
        """;
}

internal static class NotchProviderFactory
{
    /// <summary>
    /// Outside the editor the file is not even looked for, because the first condition ends the
    /// test. In the editor a missing or empty file leads to the safe area.
    /// </summary>
    public static INotchProvider CreateNotchProvider() =>
        Native.IsEditor && new RawDataProvider() is { IsInitialized: true } raw ? raw : new SafeAreaProvider();
}
