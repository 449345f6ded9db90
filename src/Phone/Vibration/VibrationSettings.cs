namespace Phone;

public sealed class VibrationSettings
{
    public VibratorState Vibrator { get; set; } = VibratorState.Works;

    /// <summary>Whether vibrations differ in strength.</summary>
    public bool HasAmplitudeControl { get; set; } = true;
}

public enum VibratorState
{
    Works,
    Missing,

    /// <summary>Every request to it fails.</summary>
    Broken,
}
