/*
 * Times how the two ways to choose a level are built and moved. Building is repeated in ten new
 * games, while scrolling and turning pages share one later game. Both panels are opened through
 * the game's events, and frames are sampled once a panel says that it is open, so the opening
 * itself is not in the figures.
 */
using Mahjong;
using Testing;

namespace Bench;

/// <summary>The map of the journey and the list of all levels: making both, and the frames while the player scrolls.
/// </summary>
public static class LevelChoiceBenchmark
{
    private const int Buildings = 10;
    private const int FramesOfTurn = 25;

    public static void Measure(Table table)
    {
        List<double> buildings = [], scrolls = [], turns = [];
        for (var i = 0; i < Buildings; i++)
        {
            // Disposed at the end of each round, before the next game is made.
            using var start = new PlayedGame();
            var map = PlayedGame.Find<JourneyPanel>();
            var levels = PlayedGame.Find<LevelsPanel>();
            start.Frame(2);
            buildings.Add(Table.Time(() =>
            {
                map.OnJourneyDataLoaded();
                levels.SetupPages();
            }));
        }
        using var game = PlayedGame.AtLevel(45);
        Scroll(game, scrolls);
        TurnPages(game, turns);
        table.Add("Make the map and the list of levels", buildings.Skip(1), limit: 16);
        table.Add("A frame while the map scrolls", scrolls, limit: 4);
        table.Add("The frame in which a page of the list appears", turns, limit: 4);
    }

    private static void Scroll(PlayedGame game, List<double> frames)
    {
        var map = PlayedGame.Find<JourneyPanel>();
        game.Events.OpenJourneyUI(null, game.Manager, fromLoad: false);
        game.RunUntil(() => map.isPanelOpen);
        // Moves from 1 towards 0 by a hundredth a frame, which gives about a hundred samples.
        for (var share = 1f; share >= 0; share -= 0.01f)
        {
            map.scrollRect.NormalizedPosition = new(0, share);
            frames.Add(Table.Time(() => game.Frame()));
        }
        // Closes the map and waits for it, so that it does not weigh on the page turns measured
        // next.
        map.backButton.Click();
        game.RunUntil(() => !map.isPanelOpen);
    }

    private static void TurnPages(PlayedGame game, List<double> frames)
    {
        var list = PlayedGame.Find<LevelsPanel>();
        game.Events.OnOpenLevelsMenu(null, game.Manager, fromLoad: false);
        game.RunUntil(() => list.isPanelOpen);
        for (var page = 0; page < list.horizontalScroll.PageCount; page++)
        {
            list.horizontalScroll.GoToPage(page);
            frames.Add(Table.Time(() => game.Frame()));
            // These frames are not timed. They let the turn play out before the next page is asked
            // for.
            game.Frame(FramesOfTurn);
        }
    }
}
