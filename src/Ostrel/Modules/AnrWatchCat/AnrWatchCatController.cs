using Engine;
using Phone;

namespace Ostrel;

/// <summary>Has the phone's plugin watch for a main thread that hangs, as the studio wants it. Changed numbers reach it
/// at the next start.</summary>
public sealed class AnrWatchCatController : Singleton<AnrWatchCatController>
{
    public const string RemoteConfigKey = "AnrWatchCatConfig";

    /// <summary>There exactly while the watchdog runs.</summary>
    private JavaClass? _anrWatchCatJClass;

    public bool IsRunning => _anrWatchCatJClass is not null;

    private static string NewReportPath => Path.Combine(
        Game.Current.App.DataFolder, $"nr_{Game.Current.Clock.GetUtcNow().UtcTicks}.dat");

    public void Initialize(IRemoteConfig remoteConfig)
    {
        if (Native.IsAndroid)
        {
            remoteConfig.Follow<AnrWatchCatData>(RemoteConfigKey, "ANR", Apply);
        }
    }

    private void Apply(AnrWatchCatData data)
    {
        if (data.ShouldInitialize && !IsRunning)
        {
            _anrWatchCatJClass = new JavaClass("com.hollin.anrwatchcat.ANRWatchCat");
            _anrWatchCatJClass.CallStatic(
                "initAnr", data.TimeoutCheckDuration, data.CheckInterval, 0, data.MaxCallstackDepth, data.RestartCount,
                data.RestartCount, data.ControlFlags, NewReportPath, "1");
            _anrWatchCatJClass.CallStatic("InvokeProxyCB", new ProxyCallback());
            _anrWatchCatJClass.CallStatic("enable", data.WatchdogMode);
        }
        else if (!data.ShouldInitialize && IsRunning)
        {
            _anrWatchCatJClass!.CallStatic("exit");
            _anrWatchCatJClass.Dispose();
            _anrWatchCatJClass = null;
        }
    }

    /// <summary>Hangs for a minute, for developers of the watchdog.</summary>
    public void TestAnr()
    {
        const int seconds = 60;
        _anrWatchCatJClass?.CallStatic("createANR");
        for (var i = 0; IsRunning && i < seconds; i++)
        {
            Thread.Sleep(TimeSpan.FromSeconds(1));
        }
    }
}

/// <summary>How the studio wants the main thread watched. The numbers go to the plugin as they are.</summary>
public sealed class AnrWatchCatData
{
    public bool ShouldInitialize;
    public int TimeoutCheckDuration;
    public int CheckInterval;
    public int MaxCallstackDepth;
    public int RestartCount;
    public int WatchdogMode;
    public int ControlFlags;
}

/// <summary>What the watchdog plug-in calls when the main thread hangs. It writes its report itself, so nothing is left
/// to do.</summary>
public sealed class ProxyCallback() : JavaProxy("com.hollin.anrwatchcat.ProxyCallback")
{
    public void cb() { }
}
