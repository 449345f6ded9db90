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

/// <summary>How far cut-outs reach into the display from each edge, in pixels.</summary>
public interface INotchProvider
{
    float TopNotchHeight { get; }
    float BottomNotchHeight { get; }
    float LeftNotchWidth { get; }
    float RightNotchWidth { get; }
}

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

/// <summary>Takes the notches from the file "notches.json", so that the editor can play any device.</summary>
public sealed class RawDataProvider : INotchProvider
{
    private const string FileName = "notches.json";

    private readonly RawNotchData? data = Read();

    public bool IsInitialized => data is not null;

    public float TopNotchHeight => IsPortrait ? Data.Top : Data.Left;
    public float BottomNotchHeight => IsPortrait ? Data.Bottom : Data.Right;
    public float LeftNotchWidth => IsPortrait ? Data.Left : Data.Bottom;
    public float RightNotchWidth => IsPortrait ? Data.Right : Data.Top;

    private static bool IsPortrait => Game.Current.Display.Height > Game.Current.Display.Width;

    private RawNotchData Data => data ?? new RawNotchData(0, 0, 0, 0);

    private static RawNotchData? Read()
    {
        var assets = Game.Current.Assets;
        return assets.Exists(FileName) && assets.Text(FileName).Length > 0 ? assets.Get<RawNotchData>(FileName) : null;
    }
}

/// <summary>Notches in pixels, as measured on an upright device.</summary>
public sealed record RawNotchData(float Top, float Right, float Bottom, float Left);
