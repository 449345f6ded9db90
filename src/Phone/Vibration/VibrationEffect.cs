/*
 * Describes one vibration by length and strength. The factory checks both and replaces the default
 * amplitude, so an effect it returns has an amplitude from 1 to 255.
 */
namespace Phone;

[JavaName("android.os.VibrationEffect")]
internal sealed record VibrationEffect(long Milliseconds, int Amplitude)
{
    public const int Strongest = 255;
    private const int Default = -1;

    public static int DEFAULT_AMPLITUDE => Default;

    public static VibrationEffect createOneShot(long milliseconds, int amplitude)
    {
        if (milliseconds <= 0)
        {
            throw new JavaException($"A vibration of {milliseconds} ms is too short");
        }
        // -1 becomes 255 and 128 stays as it is, while 0 and 256 throw.
        return amplitude is Default or (>= 1 and <= Strongest)
            ? new VibrationEffect(milliseconds, amplitude == Default ? Strongest : amplitude)
            : throw new JavaException($"A vibration cannot have the amplitude {amplitude}");
    }
}
