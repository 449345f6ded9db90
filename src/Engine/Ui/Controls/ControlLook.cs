namespace Engine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>What a control's graphics are multiplied with in each state.</summary>
public sealed record StateColors
{
    public Color Normal { get; init; } = Color.White;
    public Color Hovered { get; init; } = new(1.06f, 1.06f, 1.06f);
    public Color Pressed { get; init; } = new(0.9f, 0.9f, 0.9f);
    public Color Disabled { get; init; } = Color.White.WithAlpha(0.5f);

    /// <summary>Real seconds from one colour to the next.</summary>
    public float FadeSeconds { get; init; } = 0.1f;

    public Color Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>The faces of a control that has a picture for each state.</summary>
public sealed record StateSprites(Sprite Normal, Sprite? Pressed = null, Sprite? Disabled = null)
{
    /// <summary>The face that belongs to this state alone.</summary>
    public Sprite? Of(ControlState state) => state switch
    {
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => null,
    };
}
