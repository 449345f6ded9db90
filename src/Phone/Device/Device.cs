using System.Linq.Expressions;
using Engine;

namespace Phone;

/// <summary>The simulated phone on which the app runs.</summary>
public sealed class Device
{
    /// <summary>The phone's own folder among the player's data.</summary>
    internal const string FolderName = "phone";

    private static readonly AppValue<Device> Running = new(() => new Device(Game.Current));

    private readonly SettingsWriter settingsFile;

    private Device(Game game)
    {
        var settingsPath = PhoneSettings.PathIn(game.App.DataFolder);
        settingsFile = new SettingsWriter(settingsPath, game.Log);
        var reader = new SettingsReader(settingsPath, game.Log);
        Settings = reader.ReadIfChanged() ?? new PhoneSettings();
        _ = new SettingsWatch(game.Clock, reader, settings => game.Post(() => Settings = settings));
        game.Clock.DateShift = () => TimeSpan.FromDays(Settings.Clock.DaysAhead) + Settings.Clock.PlayersMistake;
        var folder = Path.Combine(game.App.DataFolder, FolderName);
        Storage = new PhoneStorage(folder, game.Log);
        Journal = new Journal(folder, game);
        Thread = new PhoneThread(game);
        Network = new PhoneNetwork(this);
        PublisherServer.Open(this, game.Assets);
        TimeServer.Open(this, game.Clock);
        CrashReporter.WatchForCrashes(game, Journal);
        DiskNotice.WatchDisk(game.Preferences);
    }

    public static Device Current => Running.Value;

    /// <summary>Start hook: from now on the phone's date holds, and its settings file is watched.</summary>
    public static void TurnOn() => _ = Running.Value;

    /// <summary>How the phone is made and how its services answer. Tests change it in code; a change of the file replaces
    /// it as a whole.</summary>
    public PhoneSettings Settings { get; private set; }

    /// <summary>What the phone itself remembers, apart from the app's own records.</summary>
    public PhoneStorage Storage { get; }

    public PhoneIdentity Identity => field ??= Storage.ReadOrCreate<PhoneIdentity>("identity");

    /// <summary>Everything the app has asked of the phone.</summary>
    public CallLog Calls { get; } = new();

    /// <summary>What the studio's services hear of the app.</summary>
    public Journal Journal { get; }

    public PhoneNetwork Network { get; }

    /// <summary>What the phone shows over the app.</summary>
    public PhoneScreen Screen { get; } = new();

    /// <summary>Whether the phone's status bar shows beside the cut-out at the top.</summary>
    public bool ShowsStatusBar => Settings.Platform == Platform.Ios
        ? IosStatusBar.IsShown
        : EnginePlayer.currentActivity.getWindow().ShowsStatusBar;

    public Shake Shake { get; } = new();

    /// <summary>The thread on which the phone's services answer.</summary>
    public PhoneThread Thread { get; }

    /// <summary>Changes a setting at once and, for later starts, in its file. What the file cannot take does not change.
    /// </summary>
    /// <param name="setting">Leads to it, such as <c>phone => phone.Clock.DaysAhead</c>.</param>
    /// <param name="value">Its new value.</param>
    public void Change<T>(Expression<Func<PhoneSettings, T>> setting, T value)
    {
        if (settingsFile.Write(setting, value))
        {
            var change = Expression.Assign(setting.Body, Expression.Constant(value, typeof(T)));
            Expression.Lambda<Action<PhoneSettings>>(change, setting.Parameters).Compile()(Settings);
        }
    }

    /// <summary>One of the studio's services hears a call: it stands in <see cref="Calls"/> and in the
    /// <see cref="Journal"/>.</summary>
    /// <param name="service">Who hears it.</param>
    /// <param name="call">What is called.</param>
    /// <param name="arguments">They must not change any more, and hold no secret.</param>
    /// <param name="isRefused">Whether the service answers with an error.</param>
    /// <param name="note">What becomes of the call, when that is not the usual.</param>
    internal void Hear(
        string service, string call, object?[] arguments, bool isRefused = false, string? note = null)
    {
        isRefused |= Fails(service, call);
        var heard = Calls.Add(service, call, arguments);
        Journal.Add(heard, isRefused ? "refused" : note);
        if (isRefused)
        {
            throw new ServiceException($"The {service} refuses {heard.Name}");
        }
    }

    /// <summary>Whether the settings have this call fail.</summary>
    internal bool Fails(string service, string call) => Settings.FailingCalls is { Count: > 0 } failing
        && (failing.Contains(call) || failing.Contains($"{service}.{call}"));
}

/// <summary>What an app gets from a service of the phone that cannot do what it was asked.</summary>
public sealed class ServiceException(string message) : Exception(message);

/// <summary>Which build of the app runs.</summary>
public enum Platform
{
    Android,
    Ios,
    Editor,
}
