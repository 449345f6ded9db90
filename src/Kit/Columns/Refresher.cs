using Engine;

namespace Kit;

/// <summary>Keeps a row up to date while it is seen, the game paused or not.</summary>
internal sealed class Refresher : Component
{
    /// <summary>Soon enough for a switch, and seldom enough for a text that is put together.</summary>
    private const float SecondsBetween = 0.25f;

    private float seconds;

    public required Action Refresh { get; init; }

    public static void Keep(Component widget, Action refresh) => widget.Object.Add(new Refresher { Refresh = refresh });

    /// <summary>Lets a control show what a function says; without one it stands as the player leaves it.</summary>
    public static void Keep<T>(ValueControl<T> control, Func<T>? value) where T : struct, IEquatable<T>
    {
        if (value is not null)
        {
            Keep(control, () =>
            {
                if (value() is var now && !now.Equals(control.Value))
                {
                    control.SetSilently(now);
                }
            });
        }
    }

    protected override void OnEnabled() => Run();

    protected override void OnFrame()
    {
        seconds += Game.Time.UnscaledDelta;
        if (seconds >= SecondsBetween)
        {
            Run();
        }
    }

    private void Run()
    {
        // A function that fails is not asked again before the row is next shown.
        seconds = float.NegativeInfinity;
        Refresh();
        seconds = 0;
    }
}
