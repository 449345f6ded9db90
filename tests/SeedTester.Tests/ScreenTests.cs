/*
 * Drives the seed screen as a user would: it gives SolverList a controller, waits for the search
 * to show in the rows, cancels all levels and opens a game of one. Rows and Tiles query the scene
 * anew at each call, so they show its present state.
 */
using Engine;
using Mahjong;
using SeedTester;

namespace SeedTesterTests;

public class ScreenTests
{
    [Fact]
    public void Each_level_has_a_row_that_shows_its_search_stops_it_and_opens_a_game()
    {
        using var app = new TestGame(() => new SeedsScene().Build(), ReturningPlayer.Hooks);
        // The first one has a base seed at once, and no deal that is hard enough.
        var controller = new TesterController(
            Game.Current.Assets.Get<ClassifierInputConfig>(), new SolverSettings { attemptsPerSeed = 1_000_000 })
        {
            // With one level at a time, 18 to 20 stay waiting while 17 is searched.
            rangeOfLevels = (17, 20),
            maxConcurrentFiles = 1,
        };
        app.Game.Scenes.Find<SolverList>()!.controller = controller;
        app.RunUntil(() => Rows().FirstOrDefault()?.buttonText.Text == "Stop(Target)");
        Assert.Equal("(17) 012ef336a8ebcec6b22fc7a6…", Rows()[0].levelText.PlainText);
        Assert.Matches(@"^Base: 0/\d+\nTarget 1: -$", Rows()[0].searchText.PlainText);
        Assert.Matches(@"^Distribution: \d+/400\nUnique Tiles Attempt: -?\d+$", Rows()[0].distributionText.PlainText);
        Assert.All(Rows().Skip(1), row => Assert.Equal("Waiting, click to Cancel", row.buttonText.Text));

        // The same button stops the running search and cancels the waiting ones.
        foreach (var row in Rows())
        {
            app.Tap(row.stopButton);
        }
        app.RunUntil(() => !controller.IsRunning);
        Assert.All(
            Rows(), row => Assert.Equal(("Canceled", false), (row.buttonText.Text, row.stopButton.Interactable)));

        // Level 18 was canceled while it waited, and its game can still be shown.
        app.Tap(Rows()[1].showButton);
        app.RunUntil(() => Tiles().Count(tile => tile.mark.IsActive) == 5);
        Assert.Equal(controller.Solvers[1].ActiveLevelBlueprint.levelTotalTiles, Tiles().Length);
        app.Tap(app.Game.Scenes.Find<SimulatedGameView>()!);
        Assert.Empty(Tiles());

        TesterTileView[] Tiles() => [.. app.Game.Scenes.FindAll<TesterTileView>()];

        // Sorted from top to bottom, so that row 0 is level 17.
        DistributionInfoView[] Rows() => [.. app.Game.Scenes.FindAll<DistributionInfoView>()
            .OrderByDescending(row => row.Object.Position.Y)];
    }
}
