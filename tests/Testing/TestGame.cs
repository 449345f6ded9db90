using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Testing;

/// <summary>A scene that a test builds in place.</summary>
public sealed class AdHocScene(Action build) : Scene
{
    public override void Build() => build();
}

/// <summary>A date and hour that only a test moves. The player lives in New York: a game that takes UTC for the player's
/// own time is found out.</summary>
public sealed class TestCalendar : TimeProvider
{
    private static readonly TimeZoneInfo NewYork = TimeZoneInfo.FindSystemTimeZoneById("America/New_York");

    public DateTimeOffset Now { get; set; } = At("2026-06-15 12:00");

    public override TimeZoneInfo LocalTimeZone => NewYork;

    /// <summary>The moment at which the player's clock shows this.</summary>
    public static DateTimeOffset At(string localTime)
    {
        var time = DateTime.Parse(localTime, CultureInfo.InvariantCulture);
        return new DateTimeOffset(time, NewYork.GetUtcOffset(time));
    }

    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}

/// <summary>
/// A game without a window, driven by hand, with an empty data folder of its own. Errors in the log fail the test when
/// the game closes, unless the test has read them.
/// </summary>
public class TestGame : IDisposable
{
    /// <summary>How long a test waits for another thread before it fails. A busy machine takes its time.</summary>
    public static readonly TimeSpan PatienceWithThreads = TimeSpan.FromSeconds(30);

    private const double FrameLength = 1 / 60.0;

    private readonly Action build;
    private readonly IReadOnlyList<StartHook>? hooks;
    private readonly Func<GameSetup, GameSetup>? change;
    private readonly List<TestFolder> ownFolders = [];
    private readonly Lock gate = new();
    private readonly List<LogMessage> messages = [];
    private bool hasReadErrors;

    /// <param name="build">Builds the first scene.</param>
    /// <param name="hooks">Start hooks, as the app would pass them.</param>
    /// <param name="dataFolder">The data folder, when it is not an empty one of its own.</param>
    /// <param name="change">Changes the set-up before the start.</param>
    /// <param name="now">The date and hour of the start.</param>
    public TestGame(
        Action? build = null, IReadOnlyList<StartHook>? hooks = null, string? dataFolder = null,
        Func<GameSetup, GameSetup>? change = null, DateTimeOffset? now = null)
    {
        (this.build, this.hooks, this.change) = (build ?? (() => { }), hooks, change);
        DataFolder = dataFolder ?? AddFolder();
        Calendar.Now = now ?? Calendar.Now;
        Game = Start();
    }

    public Game Game { get; private set; }
    public TestCalendar Calendar { get; } = new();
    public string DataFolder { get; private set; }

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
            return LoggedErrors;
        }
    }

    private LogMessage[] LoggedErrors => Messages.Where(message => message.Level == LogLevel.Error).ToArray();

    /// <summary>A game that shows a canvas and what is built on it.</summary>
    public static TestGame OnCanvas(Action<SceneObject> build) =>
        new(() => build(new SceneObject("canvas").Add<Canvas>().Object));

    /// <summary>Closes the game as a player does.</summary>
    public void Close()
    {
        Game.Dispose();
        if (!hasReadErrors && LoggedErrors is [var first, ..])
        {
            throw new InvalidOperationException($"The game logged an error: {first.Text}", first.Exception);
        }
    }

    /// <summary>Starts the game anew on what it leaves when it closes.</summary>
    public void Restart()
    {
        Close();
        Game = Start();
    }

    /// <summary>Starts the game on a phone that remembers its player, who has deleted the game and installed it
    /// again.</summary>
    public void Reinstall()
    {
        Close();
        foreach (var file in Directory.GetFiles(DataFolder))
        {
            File.Delete(file);
        }
        Game = Start();
    }

    /// <summary>Starts the game anew on what lies on the disk, as after a power cut a moment after this
    /// frame.</summary>
    public void KillAndRestart()
    {
        Frame();
        SpinWait.SpinUntil(() => Game.Preferences.IsOnDisk, PatienceWithThreads);
        RestartOn(CopyDisk());
    }

    /// <summary>Starts the game anew on what an earlier <see cref="CopyDisk"/> has kept.</summary>
    public void RestartOn(string disk)
    {
        Close();
        DataFolder = disk;
        Game = Start();
    }

    /// <summary>Keeps what lies on the disk at this very moment, and returns the folder.</summary>
    public string CopyDisk()
    {
        var copy = AddFolder();
        foreach (var file in Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(copy, Path.GetRelativePath(DataFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            try
            {
                // The game may be writing it: what is there then is what a kill leaves.
                using var source = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                using var kept = File.Create(target);
                source.CopyTo(kept);
            }
            catch (IOException exception) when (exception is FileNotFoundException || file.EndsWith(".last"))
            {
                // The game was writing it and has just given it its final name, or is writing the spare copy, which nobody
                // needs then: the file itself is whole.
            }
        }
        return copy;
    }

    public void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            Game.Step(FrameLength);
        }
    }

    /// <summary>Runs frames for this many seconds.</summary>
    public void Run(double seconds) => Frame((int)Math.Ceiling(seconds / FrameLength - 1e-6));

    /// <summary>Runs a few long frames, which is the quickest way to a screen at rest.</summary>
    public void Rest()
    {
        const int frames = 40;
        const double length = 0.1;
        for (var i = 0; i < frames; i++)
        {
            Game.Step(length);
        }
    }

    /// <summary>Runs frames until the condition holds, or fails.</summary>
    /// <param name="atMost">Seconds that it may take. Left out, there is also time enough for what other threads do
    /// meanwhile: frames take next to none here.</param>
    public void RunUntil(Func<bool> condition, double? atMost = null)
    {
        const double usualSeconds = 20;
        var start = Stopwatch.GetTimestamp();
        for (var left = atMost ?? usualSeconds; !condition(); left -= FrameLength)
        {
            if (left < 0 && (atMost is not null || Stopwatch.GetElapsedTime(start) > PatienceWithThreads))
            {
                throw new TimeoutException($"Nothing happened within {atMost ?? usualSeconds} s");
            }
            Frame();
        }
    }

    /// <summary>Taps the middle of what shows this component, and waits for the answer.</summary>
    public void Tap(Component component, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            Tap(PointOf(component));
        }
    }

    /// <summary>Taps a point of the display.</summary>
    public void Tap(Vector2 point)
    {
        Game.Input.PointerDown(0, point);
        Frame();
        Game.Input.PointerUp(0, point);
        Frame();
    }

    /// <summary>All that there is to read, the phone's own screens included.</summary>
    public string[] Texts => ShownLabels.Select(label => label.PlainText).ToArray();

    private IEnumerable<Label> ShownLabels => Game.Scenes.FindAll<Label>()
        .Concat(Game.PhoneLayer.Canvas.Object.GetAll<Label>()).Where(label => label.IsRunning);

    /// <summary>Presses the button on which this stands, or flips the switch beside it, wherever the page is scrolled
    /// to, and waits for the answer.</summary>
    public void Use(string text)
    {
        var label = ShownLabels.First(label => label.PlainText == text).Object;
        if (label.GetFromParents<Button>() is { } button)
        {
            button.Click();
        }
        else
        {
            var toggle = label.Parent!.GetAll<Toggle>().Single();
            toggle.IsOn = !toggle.IsOn;
        }
        Run(0.5);
    }

    /// <summary>Moves a finger from one point of the display to another and lifts it there.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.2)
    {
        Game.Input.PointerDown(0, from);
        Frame();
        var steps = Math.Max(1, (int)Math.Round(seconds / FrameLength));
        for (var i = 1; i <= steps; i++)
        {
            Game.Input.PointerMove(0, Vector2.Lerp(from, to, (float)i / steps));
            Frame();
        }
        Game.Input.PointerUp(0, to);
        Frame();
    }

    /// <summary>Taps each control of a page that scrolls, as a player does: he brings it into view, and goes back from where
    /// it leads. Fails when one is out of reach.</summary>
    /// <returns>How many there are.</returns>
    public int PressAll(ScrollView page)
    {
        const int mostWaysBack = 2;
        var controls = page.Content.Object.GetAll<Control>().Where(
            control => control is { IsRunning: true, Interactable: true }
                && control.Object.Get<Graphic>() is { CatchesHits: true }).ToArray();
        foreach (var control in controls)
        {
            for (var tries = 0; !Reaches(control); tries++)
            {
                if (tries == mostWaysBack)
                {
                    throw new InvalidOperationException($"{control.Object.Parent}/{control.Object} cannot be tapped");
                }
                Press(Key.Escape);
                Run(1);
            }
        }
        return controls.Length;

        bool Reaches(Control control)
        {
            var room = page.Content.Height - page.Object.Rect!.Height;
            var depth = page.Content.FromDisplay(PointOf(control)).Y - page.Content.Rect.YMin;
            page.NormalizedPosition = new Vector2(0, room > 0 ? (depth - page.Object.Rect.Height / 2) / room : 1);
            Frame();
            Game.Input.PointerDown(0, PointOf(control));
            Frame();
            var isPressed = control.State == ControlState.Pressed;
            Game.Input.PointerUp(0, PointOf(control));
            Run(0.5);
            if (control is DropDown { IsDestroyed: false } list)
            {
                list.Close();
            }
            return isPressed;
        }
    }

    public void Press(Key key, bool withShift = false)
    {
        Game.Input.PressKey(key, withShift);
        Frame();
    }

    /// <summary>What the phone's store asks for a product.</summary>
    public static string PriceOf(string product) => ReadAsset("phone/products.json")["Products"]!.AsArray()
        .Single(entry => (string?)entry!["Id"] == product)!["PriceText"]!.GetValue<string>();

    /// <summary>A data file of the game as it is written.</summary>
    public static JsonNode ReadAsset(string path) => JsonNode.Parse(
        Game.Current.Assets.Text(path),
        documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip })!;

    /// <summary>Where on the display the middle of a component's object is.</summary>
    public static Vector2 PointOf(Component component) => component.Object.Rect is { } rect
        ? Vector2.Transform(rect.Rect.Center, rect.ToDisplay)
        : Camera.Main!.WorldToDisplay(component.Object.Position);

    public void Dispose()
    {
        try
        {
            Close();
        }
        finally
        {
            ownFolders.ForEach(folder => folder.Dispose());
        }
    }

    private string AddFolder()
    {
        ownFolders.Add(new TestFolder());
        return ownFolders[^1].Path;
    }

    private Game Start()
    {
        lock (gate)
        {
            messages.Clear();
        }
        hasReadErrors = false;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        var setup = new GameSetup
        {
            App = new AppInfo { DataFolder = DataFolder, AssetFolder = AssetStore.FindFolder(), IsDebug = true },
            Calendar = Calendar,
            Random = new Random(1),
            OnLog = Hear,
        };
        var game = new Game(change?.Invoke(setup) ?? setup);
        game.Start(new AdHocScene(build), hooks);
        return game;
    }

    private void Hear(LogMessage message)
    {
        lock (gate)
        {
            messages.Add(message);
        }
    }
}
