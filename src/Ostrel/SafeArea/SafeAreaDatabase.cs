namespace Ostrel;

/// <summary>The devices that <see cref="SafeAreaTool"/> can play.</summary>
public sealed record SafeAreaDatabase(SafeAreaDevice[] Devices);

/// <param name="DeviceName">What developers choose by.</param>
/// <param name="OverlayPath">The picture of the device's frame, below the folder of the frames.</param>
/// <param name="Width">Pixels of the upright display.</param>
/// <param name="Height">Pixels of the upright display.</param>
/// <param name="Dpi">Density of the display.</param>
/// <param name="SafeArea">Upright, then lying on its side.</param>
public sealed record SafeAreaDevice(
    string DeviceName, string? OverlayPath, int Width, int Height, int Dpi, SafeAreaOrientation[] SafeArea);

/// <summary>What no cut-out touches in one orientation, in pixels from the bottom left corner.</summary>
public sealed record SafeAreaOrientation(string Orientation, int X, int Y, int W, int H);
