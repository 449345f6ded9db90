using Engine;

namespace Kit;

/// <summary>Keeps a row up to date while it is seen, the game paused or not.</summary>
internal sealed class Refresher : Component
{
    /// <summary>Soon enough for a switch, and seldom enough for a text that is put together.</summary>
    private const float SecondsBetween = 0.25f;

    private float seconds;

    public required Action Refresh { get; init; }

    protected override void OnEnabled()
    {
        seconds = 0;
        Refresh();
    }

    protected override void OnFrame()
    {
        seconds += Game.Time.UnscaledDelta;
        if (seconds >= SecondsBetween)
        {
            seconds = 0;
            Refresh();
        }
    }
}
