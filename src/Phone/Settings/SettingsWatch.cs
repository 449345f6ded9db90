using Engine;

namespace Phone;

/// <summary>Looks once a second for changes in the settings file, on another thread: no frame waits for the
/// disk.</summary>
internal sealed class SettingsWatch : IThreadPoolWorkItem
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly SettingsReader reader;
    private readonly Action<PhoneSettings> tell;
    private volatile bool isLooking;

    /// <param name="tell">Takes new settings, on the other thread.</param>
    public SettingsWatch(GameClock clock, SettingsReader reader, Action<PhoneSettings> tell)
    {
        (this.reader, this.tell) = (reader, tell);
        clock.CreateTimer(static watch => ((SettingsWatch)watch!).Look(), this, Pause, Pause);
    }

    void IThreadPoolWorkItem.Execute()
    {
        if (reader.ReadIfChanged() is { } settings)
        {
            tell(settings);
        }
        isLooking = false;
    }

    private void Look()
    {
        if (!isLooking)
        {
            isLooking = true;
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }
    }
}
