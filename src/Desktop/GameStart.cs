using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace Desktop;

/// <summary>Starts the game on this computer, with its first scene ready to be shown.</summary>
internal static class GameStart
{
    public static Game Start(Options options)
    {
        var dataFolder = options.DataFolder ?? DataFolder.Default;
        var game = new Game(new GameSetup
        {
            App = new AppInfo
            {
                DataFolder = dataFolder,
                AssetFolder = AssetStore.FindFolder(),
                Language = DeviceLanguage.Find(options.Language),
                IsDebug = true,
            },
            Display = PhoneSettings.Read(dataFolder).Display.Create(),
            OnLog = ConsoleLog.Write,
        });
        game.Start(SceneList.Create(options.Scene), OstrelStart.Hooks);
        return game;
    }
}
