using System.Diagnostics;
using System.Runtime;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Phone;
using SkiaSharp;
using Game = Engine.Game;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>The window: it drives the game's frames, shows them and tells it what happens outside.</summary>
internal sealed class MainWindow : Microsoft.Xna.Framework.Game
{
    /// <summary>Share of the screen's height that the first window takes.</summary>
    private const float ShareOfScreen = 0.85f;

    /// <summary>Frames may follow this much closer than asked for, so that it is the display's own rhythm that paces
    /// them.</summary>
    private const double Slack = 0.8;

    /// <summary>Some drivers take a new size only after the frame that follows it, so one frame is not enough when the
    /// window has changed.</summary>
    private const int FramesAfterChange = 10;

    private const int JpegQuality = 85;

    /// <summary>The log's line by which others know that the game shows.</summary>
    public const string FirstFrame = "The first frame shows";

    private readonly Options options;
    private readonly Func<GameStart> start;
    private readonly GraphicsDeviceManager graphics;
    private readonly Stopwatch clock = new();

    /// <summary>Tells when frames that are not shown begin.</summary>
    private readonly Stopwatch rhythm = Stopwatch.StartNew();
    private TimeSpan nextFrame;
    private GameStart starting;
    private Game game;
    private Painter painter = null!;
    private SdlEvents? events;
    private bool isMinimized;
    private bool wantsRestart;
    private bool hasToldStart;
    private readonly SdlEvents.ScreenLost onScreenLost;
    private readonly Rectangle[] screens;

    /// <summary>Where the last window was, if that is known.</summary>
    private readonly Rectangle? place;

    /// <summary>Where this one lies, or is restored to while it is maximised. Empty if that is not known.</summary>
    private Rectangle normalPlace;
    private TaskCompletionSource? caller;

    /// <summary>For whom the window has come forward with the last frame.</summary>
    private TaskCompletionSource? answered;
    private volatile bool hasToClose;

    /// <summary>Frames that are drawn even if they look like the last one.</summary>
    private int framesToDraw;

    /// <summary>Whether this frame has been drawn, and the window has to show it.</summary>
    private bool isDrawn;

    /// <summary>Until the first pictures are painted the game's time stands still, so that players miss
    /// nothing.</summary>
    private bool hasPicture;

    /// <param name="options">What the command line asks for.</param>
    /// <param name="start">Starts the game, and anew when it wants that.</param>
    public MainWindow(Options options, Func<GameStart> start)
        : this(options, start, start())
    {
    }

    /// <summary>The first game is on its way before the window begins.</summary>
    private MainWindow(Options options, Func<GameStart> start, GameStart first)
    {
        (this.options, this.start) = (options, start);
        (starting, game) = (first, first.Game);
        graphics = new GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef };
        graphics.HardwareModeSwitch = false;
        // The first frame comes at once.
        TargetElapsedTime = TimeSpan.FromMilliseconds(1);
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = game.App.ProductName;
        screens = SdlEvents.Screens;
        place = KeepsPlace ? WindowPlace.Read(game.Preferences, screens) : null;
        var size = options.Size ?? place?.Size.ToVector2().ToNumerics() ?? ChooseSize(game.Display, screens[0]);
        graphics.PreferredBackBufferWidth = (int)size.X;
        graphics.PreferredBackBufferHeight = (int)size.Y;
        onScreenLost = OnScreenLost;
    }

    /// <summary>Raised before the game ends.</summary>
    public event Action? Closing;

    /// <summary>How many frames were drawn: not those that would have looked like the one before.</summary>
    public int DrawnFrames { get; private set; }

    /// <summary>Brings the window in front of all others with its next frame. Any thread may ask. The task ends with the
    /// frame after that, which a window that is closing doesn't have.</summary>
    public Task ComeForward()
    {
        var task = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Volatile.Write(ref caller, task);
        return task.Task;
    }

    /// <summary>Closes the window with its next frame, as the player does. Any thread may ask; whether it is the first to
    /// do so is the answer.</summary>
    public bool Close()
    {
        var isFirst = !hasToClose;
        hasToClose = true;
        return isFirst;
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (place is { } kept)
        {
            Window.Position = kept.Location;
        }
        if (KeepsPlace && WindowPlace.WasMaximized(game.Preferences))
        {
            normalPlace = Window.ClientBounds;
            SdlEvents.Maximize(Window.Handle);
        }
        // With this frame, which nobody sees yet, the driver takes the window's size: else the first picture is cut.
        GraphicsDevice.Present();
        Show();
        SdlEvents.HearLostScreen(onScreenLost);
    }

    protected override void Draw(Microsoft.Xna.Framework.GameTime gameTime)
    {
        isDrawn = false;
        if (hasToClose)
        {
            Exit();
            return;
        }
        answered?.SetResult();
        answered = Interlocked.Exchange(ref caller, null);
        if (answered is not null)
        {
            SdlEvents.BringForward(Window.Handle, isMinimized);
        }
        if (isMinimized)
        {
            return;
        }
        if (wantsRestart)
        {
            EndGame();
            starting = start();
            game = starting.Game;
            Show();
        }
        TargetElapsedTime = TimeSpan.FromSeconds(Slack / game.FrameRate);
        var seconds = clock.Elapsed.TotalSeconds;
        clock.Restart();
        if (options.Shot is { } file)
        {
            Shoot(file);
            Exit();
            return;
        }
        if (game.Time.Frame == 1 && !hasToldStart)
        {
            hasToldStart = true;
            game.Log.Info(FirstFrame);
            if (GCSettings.LatencyMode == GCLatencyMode.NoGCRegion)
            {
                try
                {
                    GC.EndNoGCRegion();
                }
                catch (InvalidOperationException)
                {
                    // Another thread has just needed more memory, which has ended it.
                }
            }
        }
        if (!hasToldStart && SdlEvents.IsMaximized(Window, screens))
        {
            // The window took its size only when it showed, and the driver needs a frame for that again.
            GraphicsDevice.Present();
        }
        game.Step(hasPicture ? seconds : 0);
        var offset = Device.Current.Shake.Offset;
        if (framesToDraw > 0)
        {
            framesToDraw--;
            NotePlace();
        }
        else if (painter.HasDrawn(game.Drawing.List, offset))
        {
            return;
        }
        isDrawn = true;
        DrawnFrames++;
        if (painter.Draw(game.Drawing.List, game.Display, offset))
        {
            // What begins with those pictures begins when they show.
            clock.Restart();
        }
        hasPicture |= !painter.IsBusy;
    }

    /// <summary>Shows what was drawn, which lasts until the display is ready for it. Frames that need not be shown wait
    /// here as well, so that the next one hears all that has happened meanwhile.</summary>
    protected override void EndDraw()
    {
        if (isDrawn)
        {
            base.EndDraw();
            return;
        }
        var now = rhythm.Elapsed;
        nextFrame += TimeSpan.FromSeconds(1.0 / game.FrameRate);
        if (nextFrame < now)
        {
            nextFrame = now;
        }
        Thread.Sleep(nextFrame - now);
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Quit();
        events?.Dispose();
        game.Dispose();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        game.Dispose();
        base.Dispose(disposing);
    }

    private void Quit()
    {
        Closing?.Invoke();
        if (KeepsPlace && !isMinimized)
        {
            NotePlace();
            WindowPlace.Write(game.Preferences, normalPlace, SdlEvents.IsMaximized(Window, screens));
        }
        FullScreenAd.CloseBeforeApp();
        game.Quit();
    }

    private void NotePlace()
    {
        var bounds = Window.ClientBounds;
        normalPlace = SdlEvents.IsMaximized(Window, screens)
            ? WindowPlace.Follow(normalPlace, bounds, screens, screen => ChooseSize(game.Display, screen))
            : new Rectangle(SdlEvents.CornerForNext(Window), bounds.Size);
    }

    /// <summary>At log-out the screen may go before the system asks any program to end.</summary>
    private int OnScreenLost(nint display)
    {
        Quit();
        game.Dispose();
        return 0;
    }

    private void Show()
    {
        painter = new Painter(GraphicsDevice, game.Log);
        starting.Finish();
        hasPicture = wantsRestart = false;
        events = new SdlEvents(game.Input, ToDisplay, () => WindowSize);
        events.WindowChanged += OnWindowChanged;
        game.RestartWanted += () => wantsRestart = true;
    }

    private void EndGame()
    {
        events?.Dispose();
        game.Dispose();
        painter.Dispose();
    }

    private Vector2 WindowSize => new(Window.ClientBounds.Width, Window.ClientBounds.Height);

    /// <summary>A size or a picture that was asked for counts this once.</summary>
    private bool KeepsPlace => options is { Size: null, Shot: null };

    private static Vector2 ChooseSize(Display display, Rectangle screen)
    {
        var height = MathF.Min(screen.Height, screen.Width / display.Aspect) * ShareOfScreen;
        return new Vector2(MathF.Round(height * display.Aspect), MathF.Round(height));
    }

    private Vector2 ToDisplay(Vector2 point)
    {
        var size = WindowSize;
        var (corner, scale) = Painter.Fit(game.Display, size);
        return new Vector2(point.X - corner.X, size.Y - corner.Y - point.Y) / scale;
    }

    private void OnWindowChanged(SdlEvents.WindowChange change)
    {
        framesToDraw = FramesAfterChange;
        switch (change)
        {
            case SdlEvents.WindowChange.FocusLost:
                game.SetFocus(false);
                break;
            case SdlEvents.WindowChange.FocusGained when !isMinimized:
                game.SetFocus(true);
                break;
            case SdlEvents.WindowChange.Minimized:
                isMinimized = true;
                game.SetFocus(false);
                game.SetPaused(true);
                break;
            // Some systems only show a maximised window that comes back, and don't call it restored.
            case SdlEvents.WindowChange.Restored or SdlEvents.WindowChange.Shown when isMinimized:
                isMinimized = false;
                game.SetPaused(false);
                game.SetFocus(true);
                break;
        }
    }

    /// <summary>Plays for the wanted time and saves what the window would show.</summary>
    private void Shoot(string file)
    {
        const double frame = 1 / 60.0;
        for (var left = options.After; left > 0; left -= frame)
        {
            game.Step(frame);
        }
        var size = GraphicsDevice.PresentationParameters;
        using var target = new RenderTarget2D(GraphicsDevice, size.BackBufferWidth, size.BackBufferHeight);
        do
        {
            GraphicsDevice.SetRenderTarget(target);
            painter.Draw(game.Drawing.List, game.Display, Vector2.Zero);
            GraphicsDevice.SetRenderTarget(null);
            Thread.Sleep(1);
        }
        while (!painter.IsSharp);
        var pixels = new byte[target.Width * target.Height * 4];
        target.GetData(pixels);
        using var image = SKImage.FromPixelCopy(
            new SKImageInfo(target.Width, target.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var encoded = file.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase)
            ? image.Encode(SKEncodedImageFormat.Jpeg, JpegQuality)
            : image.Encode(SKEncodedImageFormat.Png, 100);
        try
        {
            File.WriteAllBytes(file, encoded.ToArray());
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            game.Log.Error($"The picture cannot be saved: {exception.Message}");
        }
    }
}
