using Engine;
using Kit;
using Ostrel;
using Phone;
using SkiaSharp;

namespace Desktop;

/// <summary>A game as it runs on this computer. It is made and starts on another thread, while its window opens, which
/// takes as long.</summary>
internal sealed class GameStart
{
    private readonly Task<Game> made;
    private readonly Task started;

    /// <param name="options">What the command line asks for.</param>
    /// <param name="start">Starts it with its first scene.</param>
    public GameStart(Options options, Action<Game> start)
    {
        made = new Task<Game>(() => Create(options));
        started = new Task(() => start(Game));
        // A thread of the pool would go on to other work, which would take itself for the game's main thread.
        var starter = new Thread(() =>
        {
            made.RunSynchronously();
            started.RunSynchronously();
        });
        starter.IsBackground = true;
        starter.Start();
    }

    /// <summary>The game, which may still be starting.</summary>
    public Game Game => made.GetAwaiter().GetResult();

    /// <summary>Waits until it has started. From now on it belongs to the calling thread, which may run its
    /// frames.</summary>
    public void Finish()
    {
        started.GetAwaiter().GetResult();
        Game.TakeThread();
    }

    private static Game Create(Options options)
    {
        var dataFolder = options.Replay is null
            ? options.DataFolder ?? DataFolder.Default
            : DataFolder.CreatePassing();
        DataFolder.WaitForFiles(dataFolder);
        var game = new Game(new GameSetup
        {
            App = new AppInfo
            {
                DataFolder = dataFolder,
                AssetFolder = AssetStore.FindFolder(),
                Language = (options.Language ?? DeviceLanguage.OfSystem).ToString(),
                IsDebug = options.IsDebug,
            },
            Display = PhoneSettings.Read(dataFolder).Display.Create(),
            Clipboard = new SystemClipboard(),
            OnLog = ConsoleLog.Write,
        });
        game.Log.ErrorDropped += ConsoleLog.Write;
        _ = new Speaker(game);
        // The largest files come in the order in which they are needed.
        game.Assets.ReadAhead<LocalizationSettings>();
        game.Assets.ReadAhead<KitData>();
        game.Assets.ReadAhead<AppDeclinationAndroid>();
        game.Assets.ReadAhead<RemoteConfigDefaults>();
        Task.Run(WarmUpPictures);
        return game;
    }

    /// <summary>Reads the largest picture of the first scene, and with it the code that can read any.</summary>
    private static void WarmUpPictures()
    {
        using var bitmap = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(bitmap);
        Look.Sprite("title-board").Picture.Paint(canvas);
    }
}
