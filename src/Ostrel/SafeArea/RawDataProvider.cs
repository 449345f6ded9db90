/*
 * Reads upright notch sizes from a file once, when the object is made, and turns them to suit the
 * display's present shape each time they are asked for.
 */
using Engine;

namespace Ostrel;

/// <summary>Takes the notches from the file "notches.json", so that the editor can play any device.</summary>
public sealed class RawDataProvider : INotchProvider
{
    private const string FileName = "notches.json";

    private readonly RawNotchData? data = Read();

    public bool IsInitialized => data is not null;

    /// <summary>
    /// Lying down means turned clockwise: an upright top notch of 100 becomes a right one of 100,
    /// and the left edge becomes the top. A square display counts as lying.
    /// </summary>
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
