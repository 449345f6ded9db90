using Engine;

namespace Ostrel;

/// <summary>Short vibrations. On a device that cannot vibrate nothing happens.</summary>
public static class Vibrator
{
    private static readonly AppValue<IVibratorProvider?> Provider = new(CreateProvider);

    public static bool IsSupported => Provider.Value is { IsSupported: true };

    /// <summary>Vibrates unless the duration rounds to less than a millisecond.</summary>
    public static void Vibrate(float durationInSeconds, float intensity = 1, float iOSSharpness = 0)
    {
        if (IsSupported && ToMilliseconds(durationInSeconds) >= 1)
        {
            Services.Tell(() =>
                Provider.Value!.Vibrate(durationInSeconds, Math.Clamp(intensity, 0, 1), iOSSharpness));
        }
    }

    internal static long ToMilliseconds(float seconds) => (long)MathF.Round(seconds * 1000);

    /// <summary>A vibrator that cannot be reached must not make every tap fail.</summary>
    private static IVibratorProvider? CreateProvider()
    {
        try
        {
            return VibratorProviderFactory.CreateVibratorProvider();
        }
        catch (Exception exception)
        {
            Game.Current.Log.Warning($"The device's vibrator is out of reach: {exception.Message}");
            return null;
        }
    }
}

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
