/*
 * Follows a player between the classic levels and the monthly journey, and checks the list of
 * levels. The first test wins its levels with an automatic player and jumps ahead by editing the
 * saved progress; the second marks levels as done and then pages through the list. The helpers
 * wait until a panel or board is ready before they return, because a tap that comes too early
 * would be lost. Levels are counted from zero in the data and from one on the buttons.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Phone;

namespace PlayTests;

/// <summary>An evening in the monthly journey, and a look back at the classic levels.</summary>
public sealed class JourneyTests : IDisposable
{
    private const int FirstChestLevel = 9;

    /// <summary>
    /// The remote value is set inside the factory, before the scene that reads it is built. Two
    /// wins then unlock the journey.
    /// </summary>
    private readonly PlayedGame game = new(scene: () =>
    {
        PlayedGame.SetRemoteValue("Mahjong_Journey_Unlock", """{ "LevelsUntilUnlock": 2 }""");
        return new GameScene();
    });

    private static JourneyHud Hud => PlayedGame.Find<JourneyHud>();
    private static JourneyPanel Map => PlayedGame.Find<JourneyPanel>();
    private static LevelsPanel List => PlayedGame.Find<LevelsPanel>();
    private static PausePanel Pause => PlayedGame.Find<PausePanel>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_opens_the_first_chest_of_the_month_and_plays_an_old_level_again()
    {
        ScreenScene.EndTutorial();
        game.WaitForLevel();
        game.Events.SkipTutorial(game.Manager);
        WinClassicLevel();
        game.Tap(Hud.openJourneyButton);
        var stillLocked = PlayedGame.Find<LevelsUntilUnlockJourney>();
        game.RunUntil(() => stillLocked.isPanelOpen);
        // One of the two wins is done, so one remains, and the text has to use the singular.
        Assert.Equal("Play 1 more level to unlock Journey!", stillLocked.playMoreText.Text);
        game.Tap(stillLocked.confirmButton);
        game.RunUntil(() => !stillLocked.isPanelOpen);
        WinClassicLevel();

        game.RunUntil(() => Hud.balloonArea.IsActive);
        game.Run(0.5);
        // Remembers the classic level that is waiting, to which leaving the journey and replaying
        // an old level must both lead back.
        var classic = game.Level.LevelInformation;
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        Assert.Equal("15d 12h left", Map.remainingJourneyTime.Text);

        // Goes to the level just before the chest and wins it, so that the chest level is the next
        // one on the map.
        SkipTo(FirstChestLevel - 1);
        WinJourneyLevel(FirstChestLevel - 1);
        game.RunUntil(() => Map.isPanelOpen);
        game.Tap(Map.LevelButtons[FirstChestLevel]);
        game.WatchVideo();
        WaitForBoard();
        // The video is remembered.
        game.Restart();
        WaitForBoard();
        game.Run(1);
        // Leaves the journey and enters it again, so that the chest level is opened from the map a
        // second time.
        game.Tap(Hud.exitJourneyModeButton);
        WaitForBoard();
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        game.Tap(Map.LevelButtons[FirstChestLevel]);
        WaitForBoard();
        // Nothing lies over the game, so no second video was asked for.
        Assert.Null(Device.Current.Screen.Top);
        Assert.Equal(FirstChestLevel, game.Level.levelIndexInJourney);
        WinJourneyLevel(FirstChestLevel);
        WaitForBoard();
        Assert.Equal(FirstChestLevel + 1, game.Level.levelIndexInJourney);
        // The won chest has taken one reward out of the month's supply.
        Assert.Equal([1, 2], game.Data.GetJourneyRewardsData().remainingRewards);

        game.Tap(Hud.exitJourneyModeButton);
        WaitForBoard();
        Assert.Equal(classic, game.Level.LevelInformation);

        // Winning an old level must lead back to the waiting level, not to the one after the old
        // level.
        PlayAgain(level: 0);
        WinClassicLevel();
        Assert.Equal(classic, game.Level.LevelInformation);
    }

    [Fact]
    public void The_list_opens_at_the_next_level_and_its_arrows_and_dots_agree()
    {
        game.WaitForLevel();
        // With 58 levels done, number 59 is the next. At twenty to a page it lies on page 2,
        // counted from zero, at index 18.
        foreach (var level in game.Data.GetMainData().Levels.Take(58))
        {
            level.isUnlocked = level.isComplete = true;
            // The stars run 1, 2, 3 and over again, so a button that shows the stars of a
            // neighbour is noticed.
            level.stars = 1 + level.globalLevelIndex % 3;
        }
        game.Data.GetMainData().Levels.ElementAt(58).UnlockLevel();
        OpenList();
        AssertShows(2);
        // Number 60 is still locked, so tapping it must leave the list open.
        game.Tap(Level(60));
        game.Run(0.5);
        Assert.True(List.isPanelOpen);
        // It lies in the last row of its page.
        game.Tap(Level(59));
        WaitForBoard();
        Assert.Equal(18, game.Level.levelIndexInJourney);
        OpenList();
        game.Tap(List.previousScreenButton);
        AssertShows(1);
        var middle = TestGame.PointOf(List.horizontalScroll);
        // A drag to the right goes one page back, as the left arrow does.
        game.Drag(middle, middle with { X = middle.X + 300 });
        AssertShows(0);
        var dots = List.Object.GetAll<Toggle>().ToArray();
        game.Tap(dots[0]);
        AssertShows(0);
        game.Tap(dots[14]);
        AssertShows(14);
        game.Tap(dots[1]);
        AssertShows(1);
        // Between two rows the wheel and a finger move the levels, as they do on them.
        var row = TestGame.PointOf(Level(25));
        // Rows hold three levels, so 25 lies right below 22, and the point halfway between them is
        // on no button.
        var gap = Vector2.Lerp(TestGame.PointOf(Level(22)), row, 0.5f);
        game.Game.Input.Wheel(gap, new Vector2(0, -1));
        row = AssertIsHigher(25, row);
        // Uses the place that 25 has moved to; the gap computed before the wheel turned would no
        // longer fit.
        gap = Vector2.Lerp(TestGame.PointOf(Level(28)), row, 0.5f);
        game.Drag(gap, gap with { Y = gap.Y + 200 });
        AssertIsHigher(25, row);

        // Searches buttons of hidden pages too, so the caller must have the right page open before
        // tapping the result.
        static Button Level(int number) => List.Object.GetAll<LevelButton>()
            .First(button => button.levelIndexText.Text == $"{number}").buttonComponent;

        // Waits through AssertShows first, which also proves that the movement did not turn the
        // page. Returns the new place for the next comparison.
        Vector2 AssertIsHigher(int number, Vector2 before)
        {
            AssertShows(1);
            var now = TestGame.PointOf(Level(number));
            Assert.True(now.Y > before.Y);
            return now;
        }

        void AssertShows(int page)
        {
            game.Run(0.5);
            var theme = game.Data.mainJourney.themes[page];
            Assert.Equal(theme.journeyName, List.themeTitle.Text);
            // The first page has no arrow back and page 14, the last, none forward.
            Assert.Equal((page > 0, page < 14), (
                List.previousScreenButton.Object.IsActive, List.nextScreenButton.Object.IsActive));
            Assert.Equal(page, Array.FindIndex(List.Object.GetAll<Toggle>().ToArray(), dot => dot.IsOn));
            var shown = List.Object.GetAll<LevelButton>().Where(button => button.Object.IsActiveInScene).ToArray();
            // Page 2, for example, has to show number 41.
            Assert.Contains(shown, button => button.levelIndexText.Text == $"{page * 20 + 1}");
            // The number on a button less one is the index of its level in the data, whose stars
            // must match the full ones drawn.
            Assert.All(shown, button => Assert.Equal(
                game.Data.GetMainData().Levels.ElementAt(int.Parse(button.levelIndexText.Text) - 1).stars,
                button.stars.Count(star => star.Sprite!.Name == "star-full")));
        }
    }

    private void OpenList()
    {
        game.Events.OnPauseGame(game.Manager);
        game.RunUntil(() => Pause.isPanelOpen);
        game.Frame(2);
        game.Tap(Pause.levelsButton);
        game.RunUntil(() => List.isPanelOpen);
    }

    /// <summary>
    /// Looks only at buttons in view, so the level must lie on the page at which the list opens.
    /// </summary>
    private void PlayAgain(int level)
    {
        OpenList();
        game.Tap(List.Object.GetAll<LevelButton>()
            .First(button => button.Object.IsActiveInScene && button.levelIndexText.Text == $"{level + 1}")
            .buttonComponent);
        WaitForBoard();
        Assert.Equal(level, game.Level.levelIndexInJourney);
    }

    private void WinClassicLevel()
    {
        // This one seed has to win at the first attempt; there is no retry as in the journey.
        Assert.True(new AutoPlayer(game, seed: 1).Play());
        Continue(PlayedGame.Find<ResultsPanel>());
        WaitForBoard();
    }

    private void WinJourneyLevel(int level)
    {
        Assert.Equal((true, level), (game.Data.GetIsInJourney(), game.Level.levelIndexInJourney));
        // Journey levels may be lost, so the level is opened again and played with the next seed
        // until one wins.
        for (var seed = 1; !new AutoPlayer(game, seed).Play(); seed++)
        {
            game.Open(game.Data.GetCurrentLevelData().LevelInformation);
        }
        // Does not wait for a board, since the map may open after the win instead; the caller
        // waits for whichever it expects.
        Continue(PlayedGame.Find<JourneyResultsPanel>());
    }

    private void Continue(WinPanel results)
    {
        // The panel is open before its button takes taps, so both have to be awaited.
        game.RunUntil(() => results.isPanelOpen && results.continueButton.Interactable);
        game.Tap(results.continueButton);
        game.RunUntil(() => !results.isPanelOpen);
    }

    /// <summary>Goes on in the journey as someone who has won all levels before this one.</summary>
    private void SkipTo(int level)
    {
        foreach (var earlier in game.Data.GetMonthlyJourneyData().Levels.Take(level))
        {
            earlier.isUnlocked = earlier.isComplete = true;
        }
        game.Data.GetMonthlyJourneyData().Levels.ElementAt(level).UnlockLevel();
        // The progress was changed in the data alone. Closing the map and opening it again makes
        // it show the new state.
        game.Tap(Map.backButton);
        game.RunUntil(() => !Map.isPanelOpen);
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        game.Tap(Map.LevelButtons[level].playOrClaimText);
        WaitForBoard();
    }

    private void WaitForBoard()
    {
        // Right after a tap the old board may still count as ready, so some time passes before the
        // wait begins.
        game.Run(0.5);
        game.WaitForLevel();
    }
}
