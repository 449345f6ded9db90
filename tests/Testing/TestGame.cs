using System.Globalization;
using Engine;

namespace Testing;

/// <summary>A scene that a test builds in place.</summary>
public sealed class AdHocScene(Action build) : Scene
{
    public override void Build() => build();
}

/// <summary>A date and hour that only a test moves.</summary>
public sealed class TestCalendar : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2026, 6, 15, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
}

/// <summary>
/// A game without a window, driven by hand, with an empty data folder of its own. Errors in the log fail the test when
/// the game is disposed, unless the test has read them.
/// </summary>
public sealed class TestGame : IDisposable
{
    private const double FrameLength = 1 / 60.0;

    private readonly string folder;
    private readonly bool ownsFolder;
    private readonly Lock gate = new();
    private readonly List<LogMessage> messages = [];
    private bool hasReadErrors;

    /// <param name="build">Builds the first scene.</param>
    /// <param name="hooks">Start hooks, as the app would pass them.</param>
    /// <param name="dataFolder">The data folder of an earlier game, to play a restart.</param>
    /// <param name="change">Changes the set-up before the start.</param>
    public TestGame(
        Action? build = null, IReadOnlyList<StartHook>? hooks = null, string? dataFolder = null,
        Func<GameSetup, GameSetup>? change = null)
    {
        ownsFolder = dataFolder is null;
        folder = dataFolder ?? Directory.CreateTempSubdirectory("hearth-test-").FullName;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        var setup = new GameSetup
        {
            App = new AppInfo { DataFolder = folder, AssetFolder = AssetStore.FindFolder(), IsDebug = true },
            Calendar = Calendar,
            Random = new Random(1),
            OnLog = Hear,
        };
        Game = new Game(change?.Invoke(setup) ?? setup);
        Game.Start(new AdHocScene(build ?? (() => { })), hooks);
    }

    public Game Game { get; }
    public TestCalendar Calendar { get; } = new();
    public string DataFolder => folder;

    public IReadOnlyList<LogMessage> Messages
    {
        get
        {
            lock (gate)
            {
                return messages.ToArray();
            }
        }
    }

    /// <summary>The errors logged so far; a test that reads them answers for them.</summary>
    public IReadOnlyList<LogMessage> Errors
    {
        get
        {
            hasReadErrors = true;
            return UnreadErrors;
        }
    }

    private LogMessage[] UnreadErrors => Messages.Where(message => message.Level == LogLevel.Error).ToArray();

    public void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            Game.Step(FrameLength);
        }
    }

    /// <summary>Runs frames for this many seconds.</summary>
    public void Run(double seconds) => Frame((int)Math.Ceiling(seconds / FrameLength - 1e-6));

    /// <summary>Runs frames until the condition holds; fails when it still does not after so many seconds.</summary>
    public void RunUntil(Func<bool> condition, double atMost = 20)
    {
        for (var left = atMost; !condition(); left -= FrameLength)
        {
            if (left < 0)
            {
                throw new TimeoutException($"Nothing happened within {atMost} s");
            }
            Frame();
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        if (ownsFolder)
        {
            Directory.Delete(folder, recursive: true);
        }
        if (!hasReadErrors && UnreadErrors is [var first, ..])
        {
            throw new InvalidOperationException($"The game logged an error: {first.Text}", first.Exception);
        }
    }

    private void Hear(LogMessage message)
    {
        lock (gate)
        {
            messages.Add(message);
        }
    }
}
