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

using var game = GameStart.Start(options);
using var window = new MainWindow(game, options);
window.Run();
return 0;
