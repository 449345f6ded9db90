namespace Phone;

public sealed class VibrationSettings
{
    public VibratorState Vibrator { get; set; } = VibratorState.Works;

    /// <summary>Whether vibrations differ in strength.</summary>
    public bool HasAmplitudeControl { get; set; } = true;
}
