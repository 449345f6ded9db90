using Engine;

namespace Phone;

/// <summary>The phone's crash reporter. What it is told stands in the <see cref="Journal"/> and goes nowhere else. Any
/// thread may call it.</summary>
public static class CrashReporter
{
    private const string Name = "Crashlytics";

    private const string FileName = "crash-reports";

    private static readonly AppValue<Collection> Current =
        new(() => Device.Current.Storage.Read<Collection>(FileName));

    /// <summary>Whether reports may reach the studio; it holds for later launches too.</summary>
    public static void SetCollectionEnabled(bool isEnabled)
    {
        Device.Current.Hear(Name, nameof(SetCollectionEnabled), [isEnabled]);
        if (Current.Value.IsOn != isEnabled)
        {
            Current.Value = new Collection { IsOn = isEnabled };
            Device.Current.Storage.Write(FileName, Current.Value);
        }
    }

    public static void SetUserId(string id) => Hear(nameof(SetUserId), id);

    public static void Log(string text) => Hear(nameof(Log), text);

    /// <summary>Reports an error that did not end the app.</summary>
    public static void LogException(Exception exception) => Hear(nameof(LogException), exception);

    /// <summary>Sets a value that later reports carry.</summary>
    public static void SetCustomKey(string key, string value) => Hear(nameof(SetCustomKey), key, value);

    /// <summary>Ends the app as an uncaught error does, for developers who try out crash reports.</summary>
    public static void Abort() =>
        new Thread(() => throw new InvalidOperationException("A developer has ended the app")).Start();

    /// <summary>Notes what ends the app, for as long as the phone is on.</summary>
    internal static void WatchForCrashes(Game game, Journal journal)
    {
        AppDomain.CurrentDomain.UnhandledException += Note;
        game.Quitting += () => AppDomain.CurrentDomain.UnhandledException -= Note;

        void Note(object sender, UnhandledExceptionEventArgs crash)
        {
            journal.Add(new PhoneCall(Name, "Crash", [crash.ExceptionObject]), "the app has crashed");
            journal.Write();
        }
    }

    private static void Hear(string call, params object?[] arguments) =>
        Device.Current.Hear(Name, call, arguments, note: Current.Value.IsOn ? null : "dropped: collection is off");

    private sealed class Collection
    {
        public bool IsOn { get; set; } = true;
    }
}
