/*
 * Drives Android's vibrator service through Java calls. The constructor finds the service and
 * settles which of two ways Vibrate takes: a one-shot effect where the system has VibrationEffect,
 * or the older call with a bare duration. Callers check IsSupported before Vibrate, which relies
 * on the service being there.
 */
using Phone;

namespace Ostrel.Android;

/// <summary>The vibrator service of an Android device, asked once what it can do.</summary>
internal sealed class Vibrator : IVibratorProvider
{
    private const int FirstLevelWithEffects = 26;
    private const int StrongestAmplitude = 255;

    private readonly JavaObject? vibrator;
    private readonly JavaClass? vibrationEffectClass;
    private readonly int defaultAmplitude = StrongestAmplitude;
    private readonly bool hasAmplitudeControl;

    public Vibrator()
    {
        using var version = new JavaClass("android.os.Build$VERSION");
        var supportsVibrationEffect = version.GetStatic<int>("SDK_INT") >= FirstLevelWithEffects;
        using var player = new JavaClass(NativeAndroid.PlayerClassName);
        using var activity = player.GetStatic<JavaObject?>("currentActivity");
        vibrator = activity?.Call<JavaObject?>("getSystemService", "vibrator");
        // Without an activity or service, IsSupported stays false and Cancel does nothing.
        if (vibrator is null)
        {
            return;
        }
        if (supportsVibrationEffect)
        {
            vibrationEffectClass = new JavaClass("android.os.VibrationEffect");
            defaultAmplitude = Math.Clamp(
                vibrationEffectClass.GetStatic<int>("DEFAULT_AMPLITUDE"), 1, StrongestAmplitude);
            hasAmplitudeControl = vibrator.Call<bool>("hasAmplitudeControl");
        }
        // Set last and only with a service at hand, so true implies that vibrator is not null.
        IsSupported = vibrator.Call<bool>("hasVibrator");
    }

    public bool IsSupported { get; }

    public void Vibrate(float duration, float intensity, float sharpness)
    {
        // The full name is needed, since Vibrator alone means this class here. 0.05 seconds gives
        // 50.
        var milliseconds = Ostrel.Vibrator.ToMilliseconds(duration);
        // No effect class means a system below level 26, where strength cannot be chosen and
        // intensity is ignored.
        if (vibrationEffectClass is null)
        {
            vibrator!.Call("vibrate", milliseconds);
            return;
        }
        // Maps 0 to 1 onto 1 to 255, as createOneShot refuses an amplitude of 0: an intensity of
        // 0.5 gives 0.5 * 254 + 1 = 128.
        var amplitude = hasAmplitudeControl ? Normalize(intensity, 0, 1, 1, StrongestAmplitude) : defaultAmplitude;
        using var effect = vibrationEffectClass.CallStatic<JavaObject>("createOneShot", milliseconds, amplitude);
        vibrator!.Call("vibrate", effect);
    }

    public void Cancel()
    {
        if (IsSupported)
        {
            vibrator!.Call("cancel");
        }
    }

    /// <summary>The vibration of a device that is given neither length nor strength.</summary>
    public void EngineVibrate() => vibrator?.Call("vibrate", 400L);

    /// <summary>Carries a value from one range over to another and cuts what lies behind the point.</summary>
    public static int Normalize(float val, float valMin, float valMax, float min, float max) =>
        (int)((val - valMin) / (valMax - valMin) * (max - min) + min);
}
