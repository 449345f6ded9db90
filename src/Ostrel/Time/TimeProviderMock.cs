using Engine;

namespace Ostrel;

/// <summary>A clock that developers set by hand.</summary>
public sealed class TimeProviderMock : ITimeProvider
{
    public DateTime Now => NowLocal;

    public DateTime? NowOnline => NowLocal;

    public DateTime NowLocal { get; set; } = Game.Current.Clock.GetLocalNow().LocalDateTime;
}
