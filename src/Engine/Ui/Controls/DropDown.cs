namespace Engine;

/// <summary>Lets the player choose one of several texts from a list that a tap opens.</summary>
public sealed class DropDown : Control, IPointerClick
{
    private int value;
    private SceneObject? list;

    public IReadOnlyList<string> Options { get; private set; } = [];

    /// <summary>Shows what is chosen.</summary>
    public Label Caption { get; set; } = null!;

    /// <summary>Builds the open list. Whoever taps a text in it sets <see cref="Value"/> and closes it.</summary>
    public Func<DropDown, SceneObject> BuildList { get; set; } = null!;

    /// <summary>The index of what is chosen.</summary>
    public int Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before)
            {
                Changed?.Invoke(this.value);
            }
        }
    }

    /// <summary>Hears every real change, except those made with <see cref="SetSilently"/> and <see cref="Fill"/>.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Offers other texts; the index stays, as far as there is a text for it.</summary>
    public void Fill(IReadOnlyList<string> options)
    {
        Close();
        Options = options;
        SetSilently(value);
    }

    public void SetSilently(int index)
    {
        value = Math.Clamp(index, 0, Math.Max(0, Options.Count - 1));
        Caption.Text = value < Options.Count ? Options[value] : "";
    }

    public void Close()
    {
        list?.Destroy();
        list = null;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (CanInteract && list is null)
        {
            list = Game.Scenes.Build(() => BuildList(this));
        }
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }
}
