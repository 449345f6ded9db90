using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A line of text that the player types. One field at a time hears the keyboard: the one tapped last.</summary>
public sealed class TextField : Control
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 4;

    private static readonly AppValue<TextField?> Focused = new();

    private string text = "";
    private int caret;
    private double lastChange;
    private Keyboard keyboard = null!;

    public string Text
    {
        get => text;
        set => Change(value, value.Length);
    }

    /// <summary>Hears every change.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>What the Enter key does.</summary>
    public Action? Submitted { get; set; }

    /// <summary>Raised when the keyboard comes to this field, and when it goes to another one.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>Shows the text from the left, in one line, in a viewport just as wide.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Stands before the next letter. It lies below the label.</summary>
    public Graphic Caret { get; set; } = null!;

    /// <summary>Shows while the field is empty.</summary>
    public Graphic? Hint { get; set; }

    public bool HasFocus => Focused.Value == this;

    public void Focus()
    {
        var before = Focused.Value;
        if (before != this)
        {
            Focused.Value = this;
            before?.FocusChanged?.Invoke(false);
            FocusChanged?.Invoke(true);
        }
        lastChange = Game.Time.RealNow;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            Focus();
            caret = Label.GetIndex(e.Point);
        }
    }

    protected internal override void OnCreated()
    {
        keyboard = Object.Rect!.Canvas?.Root.SortingLayer == SortingLayer.Phone
            ? Game.PhoneLayer.Keyboard
            : Game.Input.Keyboard;
        Show();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        keyboard.Typed += Type;
        keyboard.KeyPressed += Press;
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        keyboard.Typed -= Type;
        keyboard.KeyPressed -= Press;
        if (HasFocus)
        {
            Focused.Value = null;
            FocusChanged?.Invoke(false);
        }
    }

    protected internal override void OnLateFrame()
    {
        Caret.Enabled = HasFocus && (Game.Time.RealNow - lastChange) % (2 * BlinkSeconds) < BlinkSeconds;
        if (Caret.Enabled)
        {
            PlaceCaret();
        }
    }

    private void Type(string typed)
    {
        if (HasFocus && CanInteract)
        {
            var letters = string.Concat(typed.Where(letter => !char.IsControl(letter)));
            Change(text.Insert(caret, letters), caret + letters.Length);
        }
    }

    private void Press(Key key)
    {
        if (!HasFocus || !CanInteract)
        {
            return;
        }
        switch (key)
        {
            case Key.Backspace:
                Change(text.Remove(Previous, caret - Previous), Previous);
                break;
            case Key.Delete:
                Change(text.Remove(caret, Next - caret), caret);
                break;
            case Key.Left:
                Change(text, Previous);
                break;
            case Key.Right:
                Change(text, Next);
                break;
            case Key.Home:
                Change(text, 0);
                break;
            case Key.End:
                Change(text, text.Length);
                break;
            case Key.Enter:
                Submitted?.Invoke();
                break;
        }
    }

    /// <summary>Where the letter before the caret begins; accents and joined signs count as one letter.</summary>
    private int Previous => StringInfo.ParseCombiningCharacters(text).LastOrDefault(start => start < caret);

    private int Next => caret + StringInfo.GetNextTextElementLength(text, caret);

    private void Change(string newText, int newCaret)
    {
        var isOther = newText != text;
        text = newText;
        caret = newCaret;
        lastChange = Game.Time.RealNow;
        if (isOther && IsCreated)
        {
            Show();
            Changed?.Invoke(text);
        }
    }

    private void Show()
    {
        Label.Text = text;
        if (Hint is not null)
        {
            Hint.Enabled = text.Length == 0;
        }
    }

    /// <summary>Moves a text that is longer than the field so that the caret stays in view.</summary>
    private void PlaceCaret()
    {
        var view = Label.Rect;
        var cursor = Label.GetCursor(caret);
        var x = cursor.X - view.Rect.XMin;
        var least = MathF.Max(0, x + CaretWidth - view.Width);
        var most = MathF.Max(least, MathF.Min(x, Label.PreferredSize.X + CaretWidth - view.Width));
        var hidden = Math.Clamp(-view.AnchoredPosition.X, least, most);
        view.AnchoredPosition = view.AnchoredPosition with { X = -hidden };
        Caret.Rect.Place(
            Vector2.Zero, new Vector2(CaretWidth, cursor.Height),
            new Vector2(x + CaretWidth / 2, cursor.Center.Y - view.Rect.YMin));
    }
}
