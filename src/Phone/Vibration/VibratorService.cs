/*
 * Turns the app's vibration calls into a shake of the picture. A call with plain milliseconds
 * first becomes an effect at full strength, so both overloads share one path to Shake, which takes
 * seconds and a strength relative to 1.
 */
namespace Phone;

[JavaName("android.os.Vibrator")]
internal sealed class VibratorService
{
    public bool hasVibrator() => true;

    public bool hasAmplitudeControl() => Device.Current.Settings.Vibration.HasAmplitudeControl;

    /// <summary>
    /// The factory checks the length, so zero or negative milliseconds throw here.
    /// </summary>
    public void vibrate(long milliseconds) =>
        vibrate(VibrationEffect.createOneShot(milliseconds, VibrationEffect.Strongest));

    public void vibrate(VibrationEffect effect)
    {
        // Without amplitude control every effect runs at full strength, whatever it asks for.
        var amplitude = hasAmplitudeControl() ? effect.Amplitude : VibrationEffect.Strongest;
        // Both divisions need floating point: 50 ms become 0.05 s and amplitude 51 becomes 0.2,
        // where whole numbers would give 0.
        Device.Current.Shake.Start(effect.Milliseconds / 1000.0, amplitude / (float)VibrationEffect.Strongest);
    }

    public void cancel() => Device.Current.Shake.Stop();
}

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
        // The default amplitude is stored as 255, so vibrate never has to handle -1.
        return amplitude is Default or (>= 1 and <= Strongest)
            ? new VibrationEffect(milliseconds, amplitude == Default ? Strongest : amplitude)
            : throw new JavaException($"A vibration cannot have the amplitude {amplitude}");
    }
}
