/*
 * Tests the movable debug panels that lie over the game: level info, seed, language and adaptive
 * gameplay. Open shows their canvas by hand, finds the panel and taps its button, so tests need
 * neither the test app nor a restart; the first test checks the way through the installed app. The
 * panels act on the running game, and the tests compare its data with what the labels say.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;

namespace PlayTests;

public class DebugPanelTests
{
    [Fact]
    public void They_come_with_the_test_app_and_hang_on_buttons_that_can_be_moved()
    {
        using var game = new PlayedGame();
        game.Frame();
        Assert.False(MahjongDebugCanvas.Get!.IsShown);
        File.WriteAllText(
            Path.Combine(game.DataFolder, "phone", "settings.json"),
            $$"""{ "apps": { "installedApps": ["{{DeviceApps.TestAppId}}"] } }""");
        // The list of installed apps changes on disk while the game runs, and the restart makes
        // the game read it.
        game.Restart();
        game.Frame(3);
        Assert.True(MahjongDebugCanvas.Get!.IsShown);

        var panel = PlayedGame.Find<MahjongDebugLevelInfoPanel>();
        // A drag moves the button but must not count as a press, so the content stays closed until
        // the tap at the new place.
        game.Drag(TestGame.PointOf(panel.openCloseButton), new Vector2(300, 900));
        Assert.False(panel.content.IsActive);
        game.Tap(new Vector2(300, 900));
        game.Run(0.2);
        Assert.True(panel.content.IsActive);
        // The content has to open near the moved button at 900, not where the button was before.
        Assert.InRange(TestGame.PointOf(panel.completeLevel).Y, 600, 900);
    }

    [Fact]
    public void A_level_that_is_completed_at_a_touch_counts_once_and_is_not_played_on()
    {
        using var game = PlayedGame.AtLevel(3);
        var panel = Open<MahjongDebugLevelInfoPanel>(game);
        Assert.Equal("Level 4", panel.levelName.Text);
        var wins = 0;
        game.Events.onGameEnded.Listen((_, _) => wins++, game.Manager);
        game.Tap(game.FreeTiles.First());
        // Two clicks without a frame between them, just after a tap on a tile: the level must
        // still be won once, and the unfinished move must not play on.
        panel.completeLevel.Click();
        panel.completeLevel.Click();
        var results = PlayedGame.Find<ResultsPanel>();
        game.RunUntil(() => results.isPanelOpen);
        Assert.Equal((1, 1), (wins, game.Data.GetMainData().levelsCompleted));
        Assert.True(game.Data.GetMainData().Levels.ElementAt(3).isComplete);

        game.Restart();
        game.WaitForLevel();
        Assert.Equal(4, game.Data.GetCurrentLevelData().globalLevelIndex);
    }

    [Fact]
    public void A_lesson_ends_with_its_level()
    {
        using var game = new PlayedGame();
        game.WaitForLevel();
        // Gives the lesson time to begin, so that there is a highlight which the end of the level
        // has to remove.
        game.Run(2);
        var panel = Open<MahjongDebugLevelInfoPanel>(game);
        game.Tap(panel.completeLevel);
        game.RunUntil(() => PlayedGame.Find<ResultsPanel>().isPanelOpen);
        game.Run(2);
        Assert.Equal(0, TutorialManager.Get!.highlightCanvas.Alpha);
    }

    [Fact]
    public void Power_ups_arrive_in_the_hud()
    {
        using var game = PlayedGame.AtLevel(10);
        var panel = Open<MahjongDebugLevelInfoPanel>(game);
        var heard = 0;
        game.Events.onUndoChanged.Listen(count => heard = count, game.Manager);
        var before = game.Data.GetPlayerData().GetUndoCount();
        game.Tap(panel.addUndos);
        // Listeners hear the new total, not the 5 that were added.
        Assert.Equal((before + 5, before + 5), (game.Data.GetPlayerData().GetUndoCount(), heard));
    }

    [Fact]
    public void A_typed_seed_deals_the_same_board_each_time_and_senseless_numbers_change_nothing()
    {
        using var game = PlayedGame.AtLevel(20);
        var panel = Open<MahjongDebugSeedSystem>(game);
        var first = Deal("4711", "6");
        // The pattern must hold six different faces, as typed, and come out the same when dealt
        // again.
        Assert.Equal((6, first), (first.Split(' ').Distinct().Count(), Deal("4711", "6")));
        Assert.Equal(("Seed: 4711", "Unique Tiles: 6"), (Plain(panel.seedTMP), Plain(panel.uniqueTilesTMP)));
        game.Tap(panel.enableDisableToggle);
        // The tuple is evaluated from left to right: the switch is read as off first, and then the
        // typed seed must still deal the same board.
        Assert.Equal((false, first), (game.Data.seedSystem.SeedSystemEnabled, Deal("4711", "6")));
        Assert.NotEqual(first, Deal("4712", "6"));

        // None of these pairs is usable: no tiles, a negative number, too many, a seed with a
        // fraction, and text or nothing at all. The level object stays the same, and seed and
        // count remain those of the last good deal, 4712 and 6.
        foreach (var (seed, tiles) in new[] { ("4711", "0"), ("4711", "-1"), ("4711", "999"), ("1.5", "6"), ("x", "") })
        {
            var opened = game.Level;
            (panel.seedOverride.Text, panel.tilesOverride.Text) = (seed, tiles);
            game.Tap(panel.restart);
            game.Run(0.5);
            Assert.Same(opened, game.Level);
            Assert.Equal((4712, 6), (game.Data.seedSystem.currentSeed, game.Data.seedSystem.currentUniqueTiles));
        }

        string Deal(string seed, string tiles)
        {
            (panel.seedOverride.Text, panel.tilesOverride.Text) = (seed, tiles);
            game.Tap(panel.restart);
            game.Run(1);
            game.WaitForLevel();
            // Describes which tiles are alike, not which pictures they show: faces 12, 7, 12
            // become "0 1 0". Sorting by id keeps the places comparable between deals.
            var faces = game.BoardTiles.OrderBy(tile => tile.uniqueId).Select(tile => tile.sharedId).ToList();
            return string.Join(' ', faces.ConvertAll(face => faces.IndexOf(face)));
        }
    }

    /// <summary>
    /// Going back from the first language leads to the last, and one step on returns to the first.
    /// The two cases have different ends, because the list depends on supportsAll.
    /// </summary>
    [Theory]
    [InlineData(true, Language.Afrikaans, Language.ChineseTraditional)]
    [InlineData(false, Language.English, Language.Chinese)]
    public void The_languages_follow_one_another_around(bool supportsAll, Language first, Language last)
    {
        using var game = PlayedGame.AtLevel(10);
        LocalizationController.settings!.supportAllLanguages = supportsAll;
        LocalizationController.ChangeLanguage(first);
        var panel = Open<MahjongDebugLanguage>(game);
        game.Tap(panel.previousLanguage);
        Assert.Equal((last, $"Language: {last}"), (LocalizationController.currentLanguage, Plain(panel.languageText)));
        game.Tap(panel.nextLanguage);
        Assert.Equal(first, LocalizationController.currentLanguage);
    }

    [Fact]
    public void The_lamp_of_the_level_in_play_tells_what_help_it_has_taken_so_far()
    {
        using var game = PlayedGame.AtLevel(30);
        game.Data.adaptiveGameplayData._levelStates.Add(new() { GlobalLevelIndex = 30, Difficulty = 5 });
        var panel = Open<MahjongDebugAdaptiveGameplay>(game);
        Assert.Equal(
            ["2", "1", "0", "-1", "-2", "30", "31"], panel.chart.Object.GetAll<Label>().Select(label => label.Text));
        // The hint is used after the panel has opened, so the lamp must tell the current count and
        // not the one from the opening.
        game.Manager.Hint();
        game.Run(2);
        game.Tap(panel.chart.Object.GetAll<Button>().Last());
        Assert.Equal("Revives: 0\nRestarts: 0\nPowerUps: 1", Plain(panel.infoText));
    }

    private static T Open<T>(PlayedGame game) where T : MahjongDebugPanel
    {
        MahjongDebugCanvas.Get!.IsShown = true;
        game.Frame(3);
        var panel = PlayedGame.Find<T>();
        game.Tap(panel.openCloseButton);
        game.Run(0.3);
        return panel;
    }

    private static string Plain(Label label) => label.PlainText;
}
