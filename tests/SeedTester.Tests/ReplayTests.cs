/*
 * Holds the solver's SimulatedBoard against the real game in both directions. One test opens
 * shipped levels in the game and plays the solver's moves on both boards, comparing free tiles and
 * bar at each step. The other has the solver write a game to a file, replays it in a scene of its
 * own and compares the recorded board with the blueprint. WritePlay runs in a separate TestGame
 * that is gone before the replay starts.
 */
using Engine;
using Mahjong;
using SeedTester;

namespace SeedTesterTests;

/// <summary>The solver's board against the real one. REPLAY_EVERY=1 plays all levels.</summary>
public class ReplayTests
{
    private static readonly int Every = int.Parse(Environment.GetEnvironmentVariable("REPLAY_EVERY") ?? "40");

    [Fact]
    public void The_game_deals_and_frees_tiles_as_the_solver_does()
    {
        using var game = new PlayedGame().WaitForLevel();
        game.ShutPanels();
        var number = 0;
        foreach (var theme in game.Data.mainJourney.themes)
        {
            for (var index = 0; index < theme.levels.Count; index++)
            {
                // The count runs on over all themes. With 40 it picks the levels counted 20, 60,
                // 100 and so on from zero; with 1 both sides are 0 and each level matches. Levels
                // with a negative base seed are passed over.
                if (number++ % Every == Every / 2 && theme.levelSeeds[index].baseSeed.seedId >= 0)
                {
                    // Opening the level must come first, because PlayBoth reads the seed and the
                    // number of faces from the seed system.
                    game.Open(new LevelInformation(theme.journeyId, index));
                    PlayBoth(game, Level.CreateLevelFromMap(theme.levels[index].Value, theme.levelsInJourney[index]));
                }
            }
        }
    }

    [Fact]
    public void A_written_game_is_played_again_on_a_board_that_is_recorded_too()
    {
        using var plays = new TestFolder();
        var (file, blueprint) = WritePlay(levelNumber: 20, plays.Path);
        SolvedPlay? play = null;
        // The recorder is set before the scene is built so that it is there when the tiles are
        // dealt. The variable play is null until this callback has run.
        using var game = new TestGame(
            () =>
            {
                BoardRecorder.Current = new LevelRecorder();
                play = SolvedPlay.Read(file);
                new ReplayScene(play).Build();
            },
            ReturningPlayer.Hooks);
        var validator = Game.Current.Scenes.Find<TesterValidator>()!;
        validator.timeBetweenPlays = 0.3f;
        game.RunUntil(() => validator.PlayCount == play!.PlayOrder.Count);
        // Level 20 has index 19, as the index counts from zero.
        Assert.Equal((19, 8), (play!.LevelIndex, play.Deal.seedId));

        var folder = Path.Combine(game.DataFolder, "MahjongTester/Output/Level Blueprints");
        Assert.True(File.Exists(Path.Combine(folder, $"{blueprint.levelHash}_{play.Deal.uniqueTiles}.txt")));
        var recorded = Assert.Single(TesterPersistence.GetLevelBlueprints(folder)).TrimEnd().Split('\n');
        var faces = blueprint.Deal(play.Deal.seedId);
        Assert.Equal(blueprint.levelTotalTiles, recorded.Length);
        // Pairs each recorded field with the face dealt at the same place. If some face went with
        // two different fields, there would be more distinct pairs than faces.
        Assert.Equal(
            faces.GroupBy(face => face).Count(),
            recorded.Select(line => line.Split(',', '|')[1]).Zip(faces).Distinct().Count());
        // A ray meets only the lowest of the tiles above it.
        Assert.All(recorded.Zip(blueprint.tilesMap), pair => Assert.Equal(
            pair.Second.tilesBlockingThisTile.Count == 0, pair.First.EndsWith('|')));
    }

    private static (string File, LevelBlueprint Level) WritePlay(int levelNumber, string folder)
    {
        using var app = new TestGame();
        var controller = new TesterController(
            Game.Current.Assets.Get<ClassifierInputConfig>(), new SolverSettings { writePlayValidator = true })
        {
            rangeOfLevels = (levelNumber, levelNumber),
        };
        controller.Run();
        app.RunUntil(() => !controller.IsRunning);
        var written = Assert.Single(Directory.GetFiles(TesterPersistence.PlayFolder));
        var file = Path.Combine(folder, Path.GetFileName(written));
        // The copy is made while the game that wrote the file is still alive; the caller's folder
        // outlasts it.
        File.Copy(written, file);
        return (file, controller.Levels[0].LevelBluePrint);
    }

    private static void PlayBoth(PlayedGame game, Level level)
    {
        var seeds = game.Data.seedSystem;
        var blueprint = new LevelBlueprint(level, globalIndex: 0);
        // Takes a difference and not a count: 8 faces in the game and 6 in the level make 2. It
        // has to come before Deal, which deals the faces by it.
        blueprint.ForceUniqueTiles(seeds.currentUniqueTiles - blueprint.levelUniqueTiles);
        var faces = blueprint.Deal(seeds.currentSeed);
        var played = new SimulatedBoard(blueprint, faces);
        new SimulatedPlayer(played, new RandomGenerator(), deterministicAI: true).ResolveLevel_Simple(useHardAI: false);
        // The first board is used up in finding the order of moves, so a second one with the same
        // faces keeps step with the game.
        var board = new SimulatedBoard(blueprint, faces);
        foreach (var uniqueId in played.SolvedLevelPlay)
        {
            Assert.Equal(
                board.availableTiles.Select(tile => tile.uniqueId).Order(),
                game.FreeTiles.Select(tile => tile.uniqueId).Order());
            game.FreeTiles.First(tile => tile.uniqueId == uniqueId).OnPointerDown(null);
            board.PlayTile(board.Tiles[uniqueId]);
            // Matched tiles may still be shown for a while in the game, so those marked for
            // removal are not counted.
            Assert.Equal(board.bottomBarTiles.Count, game.BarTiles.Count(tile => !tile.GetToBeRemoved()));
            // Gives the game time to settle before the free tiles are compared again.
            game.Frame(30);
        }
        Assert.Equal(board.availableTiles.Count == 0, !game.BoardTiles.Any());
    }
}
