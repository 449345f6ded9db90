using Engine;

namespace Kit;

/// <summary>Keeps a row up to date while it is seen, the game paused or not.</summary>
public sealed class Refresher : Component
{
    /// <summary>Soon enough for a switch, and seldom enough for a text that is put together.</summary>
    private const float UsualSeconds = 0.25f;

    private readonly Action refresh;
    private readonly float secondsBetween;
    private float seconds;

    private Refresher(Action refresh, float secondsBetween) =>
        (this.refresh, this.secondsBetween) = (refresh, secondsBetween);

    public static void Keep(Component widget, Action refresh, float secondsBetween = UsualSeconds) =>
        widget.Object.Add(new Refresher(refresh, secondsBetween));

    /// <summary>Lets a control show what a function says; without one it stands as the player leaves it.</summary>
    internal static void Keep<T>(ValueControl<T> control, Func<T>? value) where T : struct, IEquatable<T>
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
        if (seconds >= secondsBetween)
        {
            Run();
        }
    }

    private void Run()
    {
        // A function that fails is not asked again before the row is next shown.
        seconds = float.NegativeInfinity;
        refresh();
        seconds = 0;
    }
}
