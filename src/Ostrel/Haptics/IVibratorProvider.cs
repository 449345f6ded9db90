namespace Ostrel;

public interface IVibratorProvider
{
    bool IsSupported { get; }

    /// <param name="duration">Seconds, at least 0.001.</param>
    /// <param name="intensity">0 to 1.</param>
    /// <param name="sharpness">0 to 1; Android knows none.</param>
    void Vibrate(float duration, float intensity, float sharpness);
}

internal static class VibratorProviderFactory
{
    public static IVibratorProvider CreateVibratorProvider() => PlatformImplementations.Create<IVibratorProvider>(
        "Haptics.Implementations.Android.Vibrator, com.hollin.haptics.android");
}
