namespace Engine;

/// <summary>What an app is started with; everything the outside world gives it can be replaced here.</summary>
public sealed record GameSetup
{
    public required AppInfo App { get; init; }
    public Display Display { get; init; } = new();

    /// <summary>Tells the date and the hour.</summary>
    public TimeProvider Calendar { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();
    public Clipboard Clipboard { get; init; } = new();

    /// <summary>Hears the log from the first line on.</summary>
    public Action<LogMessage>? OnLog { get; init; }
}

/// <summary>
/// The running app: it owns every service of the engine and runs the frames. Windows and tests both drive it with
/// <see cref="Step"/>.
/// </summary>
public sealed class Game : IDisposable
{
    private static volatile Game? current;

    private readonly PostedWork posted;
    private readonly SynchronizationContext? outerContext;
    private volatile Thread? mainThread;
    private IReadOnlyList<StartHook> startHooks = [];
    private bool windowHasFocus = true;
    private bool isWindowPaused;
    private bool isCovered;

    public Game(GameSetup setup)
    {
        if (current is not null)
        {
            throw new InvalidOperationException("Another game is still running in this process");
        }
        App = setup.App;
        Display = setup.Display;
        Clock = new GameClock(Time, setup.Calendar, Log);
        Random = setup.Random;
        Clipboard = setup.Clipboard;
        Log.Written += setup.OnLog;
        Preferences = new Preferences(Path.Combine(App.DataFolder, "preferences.json"), Log);
        Assets = new AssetStore(App.AssetFolder);
        Fonts = new Fonts(Assets, Log) { Language = App.Language };
        Scenes = new SceneWorld(Log);
        Rays = new RayCaster(Scenes);
        Routines = new RoutineRunner(Time, Log);
        Tweens = new TweenRunner(Time);
        Drawing = new DrawingOrder(Display, Scenes, Log);
        Hits = new Hits(this);
        Input = new Input(this);
        posted = new PostedWork(Log);
        outerContext = SynchronizationContext.Current;
        TakeThread();
        current = this;
    }

    /// <summary>The running app; there is one at a time in a process.</summary>
    public static Game Current => current ?? throw new InvalidOperationException("No game is running");

    public static Game? CurrentOrNone => current;

    public AppInfo App { get; }
    public Display Display { get; }
    public Random Random { get; }
    public Clipboard Clipboard { get; }
    public Log Log { get; } = new();
    public GameTime Time { get; } = new();
    public GameClock Clock { get; }
    public Preferences Preferences { get; }
    public AssetStore Assets { get; }
    public Fonts Fonts { get; }
    public SceneWorld Scenes { get; }
    public RoutineRunner Routines { get; }
    public TweenRunner Tweens { get; }
    public RayCaster Rays { get; }
    public DrawingOrder Drawing { get; }
    public Input Input { get; }
    public Layout Layout { get; } = new();
    public PhoneLayer PhoneLayer { get; } = new();
    public Sound Sound { get; } = new();

    internal Hits Hits { get; }

    /// <summary>How many frames a second the app asks for.</summary>
    public int FrameRate { get; set; } = 60;

    public bool HasFocus { get; private set; } = true;
    public bool IsPaused { get; private set; }

    /// <summary>Whether the caller runs on the thread that drives the app: the one that starts it, then that of the
    /// frames.</summary>
    public bool IsMainThread => Thread.CurrentThread == mainThread;

    /// <summary>Whether the app has begun to end.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Raised when a frame is over, or the app has heard that its focus has changed. No change is halfway then:
    /// what belongs together can be written in one piece.</summary>
    public event Action? Settled;

    /// <summary>Raised when the app wants to be ended and started anew, for the program that drives its
    /// frames.</summary>
    public event Action? RestartWanted;

    /// <summary>Raised once, before the components hear that the app quits.</summary>
    public event Action? Quitting;

    /// <summary>The calling thread is the main one from now on. Each frame does so too: the program that drives them may
    /// have given its thread another context since the last one.</summary>
    public void TakeThread()
    {
        mainThread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(posted);
    }

    /// <summary>Runs the start hooks around the first scene.</summary>
    public void Start(Scene first, IReadOnlyList<StartHook>? hooks = null)
    {
        TakeThread();
        startHooks = hooks ?? [];
        RunHooks(StartPhase.CodeLoaded);
        RunHooks(StartPhase.BeforeFirstScene);
        Scenes.Load(first);
        Scenes.LoadNext();
        RunHooks(StartPhase.AfterFirstScene);
    }

    /// <summary>Runs one frame that lasts this many seconds.</summary>
    public void Step(double seconds)
    {
        TakeThread();
        Time.Advance(seconds);
        posted.BeginFrame();
        Scenes.StartNew();
        Input.Run();
        Scenes.LoadNext();
        Clock.Run();
        posted.Drain();
        Scenes.RunFrame();
        Routines.Run(atEndOfFrame: false);
        Tweens.Run();
        Scenes.RunLateFrame();
        Layout.Run();
        Routines.Run(atEndOfFrame: true);
        Drawing.Fill();
        Settle();
    }

    /// <summary>Runs this on the main thread in a later frame, never inside the call. Any thread may ask.</summary>
    public void Post(Action work) => posted.Post(static state => ((Action)state!)(), work);

    /// <summary>Waits for so many real seconds, on any thread. Who waits on the main thread goes on there, in a later
    /// frame.</summary>
    public Task Delay(double seconds, CancellationToken cancellation = default) =>
        Task.Delay(TimeSpan.FromSeconds(seconds), Clock, cancellation);

    /// <summary>Asks for the app to be ended and started anew. It goes on until then.</summary>
    public void Restart() => Log.Guard(RestartWanted);

    public void SetFocus(bool hasFocus)
    {
        if (windowHasFocus && !hasFocus)
        {
            Input.ReleaseAll();
        }
        windowHasFocus = hasFocus;
        TellFocus();
    }

    public void SetPaused(bool isPaused)
    {
        isWindowPaused = isPaused;
        TellPaused();
    }

    /// <summary>Says whether something of the phone has taken the app's place. As long as it lasts the app is paused
    /// without focus, whatever becomes of the window; frames go on.</summary>
    public void SetCovered(bool isCovered)
    {
        this.isCovered = isCovered;
        if (isCovered)
        {
            TellFocus();
        }
        TellPaused();
        TellFocus();
    }

    /// <summary>Tells everything that the app ends, as a phone does: focus lost, paused, quit. Then the preferences are
    /// written.</summary>
    public void Quit()
    {
        if (IsQuitting)
        {
            return;
        }
        IsQuitting = true;
        SetFocus(false);
        SetPaused(true);
        Log.Guard(Quitting, "A listener failed when the app quit");
        Scenes.Tell(Hook.Quit);
        Preferences.Flush();
    }

    /// <summary>Quits, destroys everything and frees the process for another game.</summary>
    public void Dispose()
    {
        if (current == this)
        {
            Quit();
            Scenes.DestroyAll();
            Preferences.Close();
            SynchronizationContext.SetSynchronizationContext(outerContext);
            current = null;
        }
    }

    private void TellFocus()
    {
        var hasFocus = windowHasFocus && !isCovered;
        if (HasFocus != hasFocus)
        {
            HasFocus = hasFocus;
            Scenes.Tell(Hook.Focus, hasFocus);
            // No other frame may come.
            Settle();
        }
    }

    private void Settle()
    {
        Preferences.EndFrame();
        Log.Guard(Settled);
    }

    private void TellPaused()
    {
        var isPaused = isWindowPaused || isCovered;
        if (IsPaused != isPaused)
        {
            IsPaused = isPaused;
            Scenes.Tell(Hook.Paused, isPaused);
        }
    }

    private void RunHooks(StartPhase phase)
    {
        foreach (var hook in startHooks.Where(hook => hook.Phase == phase))
        {
            Log.Guard(hook.Run, $"A start hook failed in the phase {phase}");
        }
    }
}
