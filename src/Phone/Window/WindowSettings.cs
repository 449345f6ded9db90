namespace Phone;

public sealed class WindowSettings
{
    /// <summary>Pixels of the display that a keyboard on it covers. Whoever has a real one needs none.</summary>
    public int KeyboardHeight { get; set; }
}
