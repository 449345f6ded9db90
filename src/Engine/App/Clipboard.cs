namespace Engine;

/// <summary>Holds the text that was copied last. This one knows only the app; a window brings the system's.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
