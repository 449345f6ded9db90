using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A text that the player types: a line, or several with a <see cref="Scroll"/>. One field at a time hears the
/// keyboard: the one tapped last, until the player taps something else.</summary>
public sealed class TextField : Control
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 4;

    private static readonly AppValue<TextField?> Focused = new();

    private string text = "";
    private int caret;
    private double lastChange;
    private bool hasCaretMoved;
    private Keyboard keyboard = null!;

    public string Text
    {
        get => text;
        set => Change(value, value.Length);
    }

    /// <summary>Hears every change.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>What the Enter key does in a field for one line.</summary>
    public Action? Submitted { get; set; }

    /// <summary>Raised when the keyboard comes to this field, and when it goes to another one.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>Shows the text from the left, in one line, in a viewport just as wide; several lines from the top, on the
    /// content of <see cref="Scroll"/>.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Moves a text of several lines. Its content is as high as the label needs.</summary>
    public ScrollView? Scroll { get; set; }

    /// <summary>Stands before the next letter. It lies below the label.</summary>
    public Graphic Caret { get; set; } = null!;

    /// <summary>Shows while the field is empty.</summary>
    public Graphic? Hint { get; set; }

    public bool HasFocus => Focused.Value == this;

    /// <summary>Whether the player is typing into any field.</summary>
    public static bool HasAnyFocus => Focused.Value is not null;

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

    /// <summary>A player who taps something else has finished typing.</summary>
    internal static void OnPressed(SceneObject? pressed)
    {
        if (Focused.Value is { } focused && pressed?.GetFromParents<TextField>() != focused)
        {
            focused.LoseFocus();
        }
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            Focus();
            caret = Label.GetIndex(e.Point);
            hasCaretMoved = true;
        }
    }

    protected internal override void OnCreated()
    {
        keyboard = Object.Rect!.Canvas?.Root.SortingLayer == SortingLayer.Phone
            ? Game.PhoneLayer.Keyboard
            : Game.Input.Keyboard;
        Label.Rect.Resized += FitContent;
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
            LoseFocus();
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

    private void LoseFocus()
    {
        Focused.Value = null;
        FocusChanged?.Invoke(false);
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
                Change(text, Scroll is null ? 0 : Label.Layout.FindLineEnds(caret).First);
                break;
            case Key.End:
                Change(text, Scroll is null ? text.Length : Label.Layout.FindLineEnds(caret).Last);
                break;
            case Key.Up when Scroll is not null:
                Change(text, FindIndexBeside(up: 1));
                break;
            case Key.Down when Scroll is not null:
                Change(text, FindIndexBeside(up: -1));
                break;
            case Key.Enter when Scroll is not null:
                Change(text.Insert(caret, "\n"), caret + 1);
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
        hasCaretMoved = true;
        lastChange = Game.Time.RealNow;
        if (isOther && IsCreated)
        {
            Show();
            Changed?.Invoke(text);
        }
    }

    /// <summary>The letter above or below the caret.</summary>
    private int FindIndexBeside(int up)
    {
        var cursor = Label.Layout.GetCursor(caret);
        return Label.Layout.GetIndex(cursor.Center + new Vector2(0, up * cursor.Height));
    }

    private void Show()
    {
        Label.Text = text;
        FitContent();
        if (Hint is not null)
        {
            Hint.Enabled = text.Length == 0;
        }
    }

    /// <summary>Makes room for all lines, with the margins that the label has.</summary>
    private void FitContent()
    {
        if (Scroll?.Content is { } content)
        {
            var height = content.Height - Label.Rect.Height + Label.Layout.Size.Y;
            content.SizeDelta = content.SizeDelta with { Y = height };
        }
    }

    private void PlaceCaret()
    {
        var view = Label.Rect;
        var cursor = Label.GetCursor(caret);
        var x = cursor.X - view.Rect.XMin;
        if (Scroll is null)
        {
            KeepInView(x);
        }
        else if (hasCaretMoved)
        {
            ScrollTo(cursor);
        }
        hasCaretMoved = false;
        Caret.Rect.Place(
            Vector2.Zero, new Vector2(CaretWidth, cursor.Height),
            new Vector2(x + CaretWidth / 2, cursor.Center.Y - view.Rect.YMin));
    }

    /// <summary>Moves a line that is longer than the field so that the caret stays in view.</summary>
    private void KeepInView(float x)
    {
        var view = Label.Rect;
        var least = MathF.Max(0, x + CaretWidth - view.Width);
        var most = MathF.Max(least, MathF.Min(x, Label.PreferredSize.X + CaretWidth - view.Width));
        var hidden = Math.Clamp(-view.AnchoredPosition.X, least, most);
        view.AnchoredPosition = view.AnchoredPosition with { X = -hidden };
    }

    /// <summary>Moves the lines so that the one with the caret is in view.</summary>
    private void ScrollTo(Rect cursor)
    {
        var content = Scroll!.Content;
        var view = content.Object.Parent!.Rect!;
        var above = MathF.Max(0, ToView(cursor.YMax) - view.Rect.YMax);
        var below = MathF.Max(0, view.Rect.YMin - ToView(cursor.YMin));
        Scroll.StopMovement();
        content.AnchoredPosition += new Vector2(0, below - above);

        float ToView(float y) => view.FromDisplay(Vector2.Transform(new Vector2(0, y), Label.Rect.ToDisplay)).Y;
    }
}
