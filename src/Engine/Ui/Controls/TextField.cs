using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A text that the player types: a line, or several with a <see cref="Scroll"/>. A tap gives it the keyboard.
/// </summary>
public sealed class TextField : Control, IPointerDrag
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 4;

    private string text = "";
    private int caret;

    /// <summary>The other end of the marked letters; it is where the caret is when there are none.</summary>
    private int anchor;
    private double lastChange;
    private bool hasCaretMoved;
    private bool passesDragOn;

    public TextField() => TakesTab = true;

    public string Text
    {
        get => text;
        set => Change(value, value.Length);
    }

    /// <summary>Hears every change.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>What the Enter key does in a field for one line.</summary>
    public Action? Submitted { get; set; }

    /// <summary>Shows the text from the left, in one line, in a viewport just as wide; several lines from the top, on the
    /// content of <see cref="Scroll"/>.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Moves a text of several lines. Its content is as high as the label needs.</summary>
    public ScrollView? Scroll { get; set; }

    /// <summary>Stands before the next letter. It lies below the label.</summary>
    public Graphic Caret { get; set; } = null!;

    /// <summary>Shows while the field is empty.</summary>
    public Graphic? Hint { get; set; }

    private (int Start, int End) Marked => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    /// <summary>Where the letter before the caret begins; accents and joined signs count as one letter.</summary>
    private int Previous => StringInfo.ParseCombiningCharacters(text).LastOrDefault(start => start < caret);

    private int Next => caret + StringInfo.GetNextTextElementLength(text, caret);

    public override void Focus()
    {
        base.Focus();
        MoveTo(caret);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            Focus();
            MoveTo(Label.GetIndex(e.Point));
        }
    }

    public void OnPotentialDrag(PointerEvent e)
    {
        // Where nothing is written there is nothing to mark: a drag moves the page.
        passesDragOn = !HasFocus || text.Length == 0;
        PassOn(e, static (above, e) => above.OnPotentialDrag(e));
    }

    public void OnBeginDrag(PointerEvent e) => PassOn(e, static (above, e) => above.OnBeginDrag(e));

    public void OnDrag(PointerEvent e)
    {
        PassOn(e, static (above, e) => above.OnDrag(e));
        if (!passesDragOn)
        {
            MoveTo(Label.GetIndex(e.Point), marks: true);
        }
    }

    public void OnEndDrag(PointerEvent e) => PassOn(e, static (above, e) => above.OnEndDrag(e));

    protected internal override void OnCreated()
    {
        Label.Rect.Resized += FitContent;
        Show();
    }

    protected internal override void OnLateFrame()
    {
        Label.Marked = Marked;
        Caret.Enabled = HasFocus && (Game.Time.RealNow - lastChange) % (2 * BlinkSeconds) < BlinkSeconds;
        if (Caret.Enabled)
        {
            PlaceCaret();
        }
    }

    protected override void OnFocusLost() => anchor = caret;

    protected override void OnTyped(string typed)
    {
        var letters = typed.Where(letter => !char.IsControl(letter) || (letter == '\n' && Scroll is not null));
        Replace(Marked, string.Concat(letters));
    }

    protected override void OnKey(Key key, bool marks)
    {
        var hasMarked = caret != anchor;
        switch (key)
        {
            case Key.Backspace:
                Replace(hasMarked ? Marked : (Previous, caret), "");
                break;
            case Key.Delete:
                Replace(hasMarked ? Marked : (caret, Next), "");
                break;
            case Key.Left:
                MoveTo(hasMarked && !marks ? Marked.Start : Previous, marks);
                break;
            case Key.Right:
                MoveTo(hasMarked && !marks ? Marked.End : Next, marks);
                break;
            case Key.Home:
                MoveTo(Scroll is null ? 0 : Label.Layout.FindLineEnds(caret).First, marks);
                break;
            case Key.End:
                MoveTo(Scroll is null ? text.Length : Label.Layout.FindLineEnds(caret).Last, marks);
                break;
            case Key.Up when Scroll is not null:
                MoveTo(FindIndexBeside(up: 1), marks);
                break;
            case Key.Down when Scroll is not null:
                MoveTo(FindIndexBeside(up: -1), marks);
                break;
            case Key.SelectAll:
                MoveTo(0);
                MoveTo(text.Length, marks: true);
                break;
            case Key.Copy when hasMarked:
                Copy();
                break;
            case Key.Cut when hasMarked:
                Copy();
                Replace(Marked, "");
                break;
            case Key.Paste:
                OnTyped(Game.Clipboard.Text);
                break;
            case Key.Enter when Scroll is not null:
                OnTyped("\n");
                break;
            case Key.Enter:
                Submitted?.Invoke();
                break;
        }
    }

    private void Copy() => Game.Clipboard.Text = text[Marked.Start..Marked.End];

    /// <param name="index">The letter before which the caret comes to stand.</param>
    /// <param name="marks">Whether the letters on the way get marked.</param>
    private void MoveTo(int index, bool marks = false)
    {
        caret = index;
        anchor = marks ? anchor : caret;
        hasCaretMoved = true;
        lastChange = Game.Time.RealNow;
    }

    private void Replace((int Start, int End) letters, string by) =>
        Change(string.Concat(text.AsSpan(0, letters.Start), by, text.AsSpan(letters.End)), letters.Start + by.Length);

    private void Change(string newText, int newCaret)
    {
        var isOther = newText != text;
        text = newText;
        MoveTo(newCaret);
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
        if (hasCaretMoved)
        {
            Scroll?.BringIntoView(cursor, view);
            Object.Parent?.GetFromParents<ScrollView>()?.BringIntoView(Object.Rect!.Rect, Object.Rect);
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

    private void PassOn(PointerEvent e, Action<IPointerDrag, PointerEvent> call)
    {
        if (passesDragOn)
        {
            Game.Hits.Tell(Object.Parent, e, call);
        }
    }
}
