using Engine;

namespace Ostrel.CustomEvents;

/// <summary>Counts the time in which the player looks at the app, in steps of five seconds.</summary>
public sealed class PlaytimeTracker : Component
{
    private const int playtimeSendIntervalInSeconds = 5;

    /// <summary>A longer frame was no play: the app stood still.</summary>
    private const double limitDeltaTime = 1;

    private CustomEventLib lib = null!;
    private double playtimeInSeconds;
    private double lastFrame;

    public void Initialize(CustomEventLib customEvents) => (lib, lastFrame) = (customEvents, Game.Time.RealNow);

    protected override void OnFrame()
    {
        var now = Game.Time.RealNow;
        if (Game.HasFocus)
        {
            playtimeInSeconds += Math.Min(now - lastFrame, limitDeltaTime);
            if (playtimeInSeconds >= playtimeSendIntervalInSeconds)
            {
                playtimeInSeconds -= playtimeSendIntervalInSeconds;
                lib.IncreasePlaytime(playtimeSendIntervalInSeconds);
            }
        }
        lastFrame = now;
    }
}
