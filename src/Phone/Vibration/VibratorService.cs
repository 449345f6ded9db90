namespace Phone;

[JavaName("android.os.Vibrator")]
internal sealed class VibratorService
{
    public bool hasVibrator() => true;

    public bool hasAmplitudeControl() => Device.Current.Settings.Vibration.HasAmplitudeControl;

    public void vibrate(long milliseconds) =>
        vibrate(VibrationEffect.createOneShot(milliseconds, VibrationEffect.Strongest));

    public void vibrate(VibrationEffect effect)
    {
        var amplitude = hasAmplitudeControl() ? effect.Amplitude : VibrationEffect.Strongest;
        Device.Current.Shake.Start(effect.Milliseconds / 1000.0, amplitude / (float)VibrationEffect.Strongest);
    }

    public void cancel() => Device.Current.Shake.Stop();
}
