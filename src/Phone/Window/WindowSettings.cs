namespace Phone;

public sealed class WindowSettings
{
    /// <summary>Pixels of the display that a keyboard on it covers. A computer has a real one and needs none.</summary>
    public int KeyboardHeight { get; set; }
}
