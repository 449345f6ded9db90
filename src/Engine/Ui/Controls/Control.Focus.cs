namespace Engine;

/// <summary>This file holds what the keyboard has to do with controls: one at a time hears it, until the player taps
/// something else or presses Escape.</summary>
public abstract partial class Control
{
    private static readonly AppValue<Control?> Focused = new();

    private Keyboard? keyboard;

    /// <summary>Raised when the keyboard comes to this control, and when it goes to another one.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>Whether the Tab key leads here from the others of the same window.</summary>
    public bool TakesTab { get; set; }

    public bool HasFocus => Focused.Value == this;

    /// <summary>Whether any control hears the keyboard.</summary>
    public static bool HasAnyFocus => Focused.Value is not null;

    public virtual void Focus()
    {
        if (!HasFocus)
        {
            Focused.Value?.LoseFocus();
            Focused.Value = this;
            keyboard = Keyboard;
            keyboard.Typed += Type;
            keyboard.KeyPressed += Press;
            keyboard.Closers.Add(LoseFocus);
            FocusChanged?.Invoke(true);
        }
    }

    /// <summary>A player who taps something else has finished typing.</summary>
    internal static void OnPressed(SceneObject? pressed)
    {
        for (var at = pressed; at is not null; at = at.Parent)
        {
            if (at == Focused.Value?.Object)
            {
                return;
            }
        }
        Focused.Value?.LoseFocus();
    }

    protected virtual void OnFocusLost()
    {
    }

    protected virtual void OnTyped(string typed)
    {
    }

    /// <summary>Hears every key but Tab.</summary>
    protected virtual void OnKey(Key key, bool withShift)
    {
    }

    private void LoseFocus()
    {
        if (HasFocus)
        {
            Focused.Value = null;
            keyboard!.Typed -= Type;
            keyboard.KeyPressed -= Press;
            keyboard.Closers.Remove(LoseFocus);
            OnFocusLost();
            FocusChanged?.Invoke(false);
        }
    }

    private void Type(string typed)
    {
        if (CanInteract)
        {
            OnTyped(typed);
        }
    }

    private void Press(Key key)
    {
        if (!CanInteract)
        {
            return;
        }
        if (key == Key.Tab)
        {
            FindBeside(keyboard!.IsShiftHeld ? -1 : 1).Focus();
        }
        else
        {
            OnKey(key, keyboard!.IsShiftHeld);
        }
    }

    /// <summary>Another control of the same window, in the order in which they were built. After the last comes the
    /// first.</summary>
    private Control FindBeside(int steps)
    {
        var controls = Object.Rect!.Canvas!.Root.Object.GetAll<Control>()
            .Where(control => control.TakesTab && control.CanInteract).ToArray();
        return controls[(Array.IndexOf(controls, this) + steps + controls.Length) % controls.Length];
    }
}
