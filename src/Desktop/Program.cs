using Desktop;
using Engine;
using Mahjong;
using Ostrel;

Options options;
try
{
    options = Options.Parse(args);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

using var game = new Game(new GameSetup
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
using var window = new MainWindow(game, options);
window.Run();
return 0;
