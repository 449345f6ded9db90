using Desktop;
using Mahjong;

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
if (options.WantsSceneNames)
{
    Console.WriteLine(string.Join('\n', SceneList.Names));
    return 0;
}

using var game = GameStart.Create(options);
using var window = new MainWindow(
    game, options, start: () => game.Start(
        SceneList.Create(options.Scene), options.Scene is null ? MahjongStart.Hooks : ReturningPlayer.Hooks));
window.Run();
return Environment.ExitCode;
