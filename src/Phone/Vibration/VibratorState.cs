namespace Phone;

public enum VibratorState
{
    Works,
    Missing,

    /// <summary>Every request to it fails.</summary>
    Broken,
}
