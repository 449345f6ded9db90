namespace Engine;

/// <summary>Lets the player choose one of several texts from a list that a tap opens. Its value is the index.</summary>
public sealed class DropDown : ValueControl<int>, IPointerClick
{
    private SceneObject? list;
    private Keyboard? keyboard;

    public IReadOnlyList<string> Options { get; private set; } = [];

    /// <summary>Whether the player sees the list.</summary>
    public bool IsOpen => list is not null;

    /// <summary>Shows what is chosen.</summary>
    public Label Caption { get; set; } = null!;

    /// <summary>What the caption says of the choice, when that is more than its text.</summary>
    public Func<string, string>? Describe { get; set; }

    /// <summary>Builds the open list. A tap on a text in it sets the value and closes it.</summary>
    public Func<DropDown, SceneObject> BuildList { get; set; } = null!;

    /// <summary>Offers other texts, silently; the index stays, as far as there is a text for it.</summary>
    public void Fill(IReadOnlyList<string> options)
    {
        Close();
        Options = options;
        SetSilently(Value);
    }

    public void Close()
    {
        keyboard?.Closers.Remove(Close);
        list?.Destroy();
        list = null;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (CanInteract && !IsOpen)
        {
            list = Game.Scenes.Build(() => BuildList(this));
            keyboard = Keyboard;
            keyboard.Closers.Add(Close);
        }
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    private protected override int Limit(int number) => Math.Clamp(number, 0, Math.Max(0, Options.Count - 1));

    private protected override void Show()
    {
        var choice = Value < Options.Count ? Options[Value] : "";
        Caption.Text = Describe?.Invoke(choice) ?? choice;
    }
}
