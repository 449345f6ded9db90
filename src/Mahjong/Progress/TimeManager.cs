using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>The level clock: counts whole seconds while a level is played and the player looks at it.</summary>
public sealed class TimeManager : Component
{
    private static readonly AppValue<TimeManager?> _instance = new();

    public int secondsPassed;
    public bool isPlaying;

    /// <summary>Hears of a new month only while the clock runs.</summary>
    public MahjongGameEventListener<Void> onMonthChangeListener = null!;

    private float _timer;

    public static TimeManager? Get => SceneSingleton.Find(_instance);

    public void StartTimer() => isPlaying = true;

    public void ContinueTimer() => isPlaying = true;

    public void StopTimer() => isPlaying = false;

    public void ResetTimer() => secondsPassed = 0;

    public void OnMonthChange() => MahjongEventsManager.Get!.showNewJourneyPopup.Invoke(this);

    /// <summary>Minutes and seconds; whole hours are dropped.</summary>
    public static string GetTimeFormatFromSeconds(int seconds) =>
        TimeSpan.FromSeconds(seconds).ToString(@"mm\:ss", CultureInfo.InvariantCulture);

    protected override void OnFrame()
    {
        var isRunning = isPlaying && Game.Time.Scale != 0;
        onMonthChangeListener.Enabled = isRunning;
        if (!isRunning || !Game.HasFocus)
        {
            return;
        }
        _timer += Game.Time.Delta;
        if (_timer >= 1)
        {
            _timer = 0;
            secondsPassed++;
        }
    }
}
