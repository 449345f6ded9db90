using Engine;
using Mahjong;
using Ostrel;

namespace Desktop;

/// <summary>Starts the game on this computer, with its first scene ready to be shown.</summary>
internal static class GameStart
{
    public static Game Start(Options options)
    {
        var game = new Game(new GameSetup
        {
            App = new AppInfo
            {
                DataFolder = options.DataFolder ?? DataFolder.Default,
                AssetFolder = AssetStore.FindFolder(),
                Language = DeviceLanguage.Find(options.Language),
                IsDebug = true,
            },
            OnLog = ConsoleLog.Write,
        });
        game.Start(SceneList.Create(options.Scene), OstrelStart.Hooks);
        return game;
    }
}
