using Desktop;
using Engine;
using Kit;
using Mahjong;
using Ostrel;
using SeedTester;

OwnConsole.Close();
SceneList.Add("seeds", () => new SeedsScene());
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
if (!new AssetStore(AssetStore.FindFolder()).Exists<KitData>())
{
    Console.Error.WriteLine("The game's data is missing: the folder \"assets\" has to lie beside the program");
    return 1;
}

// Nothing is collected before the first frame: that would stop all threads at which it is being prepared.
GC.TryStartNoGCRegion(64 << 20);

OnlyGame? only = null;
try
{
    // A replay has a folder of its own.
    only = options.Replay is null ? OnlyGame.Take(options.DataFolder ?? DataFolder.Default) : null;
    if (only is null && options.Replay is null)
    {
        Console.Error.WriteLine("The game is running already on this data folder");
        return 1;
    }
    // It goes with the process. Where the processor draws, the driver may hang when it is ended soon after the first
    // frame.
    var window = new MainWindow(options, () => new GameStart(options, Start));
    if (options.Shot is null && !SdlEvents.HasScreen)
    {
        Console.Error.WriteLine("There is no screen on which the game could be seen: the display does not answer");
        return 1;
    }
    only?.Called = window.ComeForward;
    window.Closing += () => only?.StopAnswering();
    if (options.Shot is null)
    {
        EndSignals.Hear(window.Close);
    }
    window.Run();
}
catch (ClosedFileException closed)
{
    // The next start need not wait until the player has read this.
    only?.Dispose();
    ClosedFileNotice.Show(options, closed);
    return 1;
}
catch (Exception error) when (options.Replay is not null
    && error is InvalidDataException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
finally
{
    only?.Dispose();
}
return options.Shot is not null && ConsoleLog.HasErrors ? 1 : 0;

void Start(Game game)
{
    if (options.Records)
    {
        BoardRecorder.Current = new LevelRecorder();
    }
    var isTitleShown = options.Scene is null && options.Replay is null;
    var hooks = isTitleShown ? MahjongStart.Hooks : ReturningPlayer.Hooks;
    if (options.Language is not null)
    {
        // It counts for this start, whatever language a tester has chosen in the game.
        hooks = [.. hooks, new(StartPhase.CodeLoaded, LocalizationController.ChangeToDeviceLanguage)];
    }
    game.Start(
        options.Replay is { } file ? new ReplayScene(SolvedPlay.Read(file)) : SceneList.Create(options.Scene), hooks);
}
