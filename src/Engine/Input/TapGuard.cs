namespace Engine;

/// <summary>
/// Lies on what opens without being asked for. Taps that come at once were meant for what lay there before, so nothing
/// from its object downwards is pressed in the first second, nor in the next one by a player who has gone on tapping
/// without a pause.
/// </summary>
public sealed class TapGuard : Component
{
    private const double FirstSeconds = 1;
    private const double MostSeconds = 2;
    private const double Pause = 0.3;

    private double openedAt;
    private bool hasPaused;
    private bool isOver;

    /// <summary>Begins anew, for what opens without being switched on.</summary>
    public void Begin() => (openedAt, hasPaused, isOver) = (Game.Time.RealNow, false, false);

    protected internal override void OnEnabled() => Begin();

    protected internal override void OnFrame()
    {
        var seconds = Game.Time.RealNow - openedAt;
        hasPaused |= Math.Min(seconds, Game.Input.SecondsUntouched) >= Pause;
        isOver |= seconds >= (hasPaused ? FirstSeconds : MostSeconds);
    }

    /// <summary>Whether a press comes too early for what it hits.</summary>
    internal static bool KeepsFrom(SceneObject? hit)
    {
        for (var at = hit; at is not null; at = at.Parent)
        {
            if (at.Get<TapGuard>() is { IsRunning: true, isOver: false })
            {
                return true;
            }
        }
        return false;
    }
}
