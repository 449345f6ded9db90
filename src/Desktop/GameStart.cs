using Engine;
using Kit;
using Ostrel;
using Phone;
using SkiaSharp;

namespace Desktop;

/// <summary>The game as it runs on this computer.</summary>
internal static class GameStart
{
    /// <summary>Reads the largest files that the first scene needs while the window opens, which takes as
    /// long.</summary>
    public static Game Create(Options options)
    {
        var dataFolder = options.Replay is null
            ? options.DataFolder ?? DataFolder.Default
            : DataFolder.CreatePassing();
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
        game.Assets.ReadAhead<KitData>();
        game.Assets.ReadAhead<LocalizationSettings>();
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
