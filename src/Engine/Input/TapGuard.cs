namespace Engine;

/// <summary>
/// Lies on what opens without being asked for. Taps that come at once were meant for what lay there before, so nothing
/// from its object downwards is pressed in the first second, nor before the player has paused.
/// </summary>
public sealed class TapGuard : Component
{
    private const double FirstSeconds = 1;
    private const double Pause = 0.3;

    private double openedAt;
    private bool isOver;

    /// <summary>Begins anew, for what opens without being switched on.</summary>
    public void Begin() => (openedAt, isOver) = (Game.Time.RealNow, false);

    protected internal override void OnEnabled() => Begin();

    protected internal override void OnFrame() =>
        isOver |= Game.Time.RealNow - openedAt >= FirstSeconds && Game.Input.SecondsUntouched >= Pause;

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
