/*
 * Runs the tester as a console program: the arguments are parsed before the game is created, so a
 * mistyped command ends early with code 2. Help and finished work return 0, unfinished work and
 * asset or file errors 1.
 */
using Engine;
using SeedTester;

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
if (options.Command is null)
{
    Console.WriteLine(Options.Help);
    return 0;
}

var lines = new ProgressLines();
using var game = new Game(new GameSetup
{
    // Under this name the files of the tester lie in one tree.
    App = new AppInfo { DataFolder = Path.GetFullPath("Assets"), AssetFolder = AssetStore.FindFolder() },
    OnLog = lines.Write,
});
try
{
    return new SeedsCommand(game, options, lines).Run() ? 0 : 1;
}
catch (Exception error) when (error is AssetException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
