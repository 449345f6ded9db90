using Engine;

namespace Ostrel;

public sealed class TimeProvider(IOnlineTime onlineTime) : ITimeProvider
{
    public DateTime Now => NowOnline ?? NowLocal;

    public DateTime? NowOnline => onlineTime.IsAvailable ? onlineTime.NowUtc : null;

    /// <summary>The device's time, in UTC.</summary>
    public DateTime NowLocal => Game.Current.Clock.GetUtcNow().UtcDateTime;
}
