using Engine;

namespace Pellar;

/// <summary>Measures by the date: no frame runs while the app is in the background. A player who sets the date back has
/// measured nothing.</summary>
internal sealed class UtcStopwatch
{
    private DateTimeOffset? start;

    public bool IsRunning => start is not null;

    public void Start() => start = Game.Current.Clock.GetUtcNow();

    /// <summary>Stops, and returns how long it has run.</summary>
    public TimeSpan Reset()
    {
        var length = Game.Current.Clock.GetUtcNow() - start ?? TimeSpan.Zero;
        start = null;
        return length > TimeSpan.Zero ? length : TimeSpan.Zero;
    }
}
