/*
 * Reads the build number from a text asset on first request and keeps the result for later calls.
 */
using System.Globalization;
using Engine;

namespace Ostrel;

public static class BuildNumber
{
    private const string FileName = "build_number.txt";

    private static readonly AppValue<int> Cached = new(Read);

    /// <summary>The number of this build; 0 in the editor and when it cannot be read.</summary>
    public static int GetBuildNumber() => Cached.Value;

    private static int Read()
    {
        if (Native.IsEditor)
        {
            return 0;
        }
        try
        {
            // The invariant culture keeps the device's regional settings out of the parsing.
            return int.Parse(Game.Current.Assets.Text(FileName), CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is AssetException or FormatException or OverflowException)
        {
            // Only asset errors and malformed or out-of-range numbers end here; other exceptions
            // reach the caller.
            Debug.LogException(exception);
            return 0;
        }
    }
}
