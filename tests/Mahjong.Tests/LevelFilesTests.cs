/*
 * Tests what happens when the data of levels, journeys and settings is missing or wrong. Two tests
 * play with a journey whose level files do not exist and check that play goes on or stops without
 * spoiling the player's progress. The others write faulty files through ChangedGame and expect an
 * AssetException, or an error in the log, that says what is wrong. Files are read when they are
 * asked for, so a test has to write them before it asks.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

/// <summary>What those who change the levels hear of their mistakes, and what these cost players.</summary>
public class LevelFilesTests
{
    [Fact]
    public void Play_passes_over_a_level_that_cannot_be_read()
    {
        // The name in the middle has no file behind it; the levels around it have.
        var journey = JourneyOf("first-steps", "no-such-level", "jewel");
        var theme = journey.themes[0];
        using var game = new PlayedGame(scene: () => new GameScene { MainJourney = journey }).WaitForLevel();
        // Levels are read lazily. Only the one being played has been loaded, so the missing file
        // is not noticed at the start.
        Assert.Equal([true, false, false], theme.levels.Select(level => level.IsValueCreated));
        ScreenScene.EndTutorial();
        game.Data.UnlockNextLevel();

        // Asks for the missing level by its index, 1, and is expected to land on 2.
        game.Manager.PlayOn(inJourney: false, new LevelInformation("theme", 1));
        game.WaitForLevel();

        Assert.Equal(new LevelInformation("theme", 2), game.Level.LevelInformation);
        Assert.Contains("levels/no-such-level.json", game.Errors[0].Text);
        // The missing level keeps its entry in the player's data, so the indexes of the others do
        // not shift.
        Assert.Equal(3, game.Data.GetMainData().Levels.Count());
        // The level reached instead is also the one that the next start opens.
        game.Restart();
        game.WaitForLevel();
        Assert.Equal(new LevelInformation("theme", 2), game.Level.LevelInformation);
    }

    [Fact]
    public void A_game_that_lacks_its_levels_leaves_the_players_progress_alone()
    {
        var journey = JourneyOf([.. Enumerable.Range(1, 20).Select(level => $"no-such-level-{level}")]);
        using var game = new PlayedGame(scene: () => new GameScene { MainJourney = journey });
        game.RunUntil(() => game.Errors.Any(error => error.Text == "No level of this mode can be played"));
        // Passing over a missing level may unlock the next, but the search has to give up after a
        // few. Otherwise all twenty would be unlocked in the player's data.
        Assert.InRange(game.Data.GetMainData().Levels.Count(level => level.isUnlocked), 1, 4);
    }

    [Theory]
    [InlineData(4, 4, true, "4 tiles, which never vanish in threes")]
    [InlineData(3, 3, false, "it lacks levelBoundaries")]
    [InlineData(3, 2, true, "a layer has 3 cells in its layout, but a layerSize of 2 x 1")]
    [InlineData(3, 3, true, null)]
    public void A_level_says_what_it_lacks(int tiles, int columns, bool hasEdges, string? fault)
    {
        // One layer of equal cells: three tiles give "1,1,1". The number of columns is chosen
        // apart from it, so that layout and layerSize can disagree.
        var cells = string.Join(',', Enumerable.Repeat(1, tiles));
        // Leaves out the whole property, as an empty object would count as present.
        var edges = hasEdges ? "\"levelBoundaries\": {}," : "";
        using var game = new ChangedGame("levels/new.json", $$"""
            {
              "levelID": "new", {{edges}}
              "layers": [{ "layerSize": { "x": {{columns}}, "y": 1 }, "layout": [{{cells}}] }]
            }
            """);
        var exception = Record.Exception(() => Level.Load("new"));
        // A fault of null marks the level that can be loaded; the text looked for is then empty,
        // and so is the message.
        Assert.Equal(fault is not null, exception is AssetException);
        Assert.Contains(fault ?? "", exception?.Message ?? "");
    }

    [Fact]
    public void A_level_without_its_row_of_seeds_is_missed_at_the_start()
    {
        using var game = new ChangedGame("journeys/classic.json", """
            {
              "themes": [
                { "journeyId": "sea", "levelsInJourney": [{ "levelID": "a" }, { "levelID": "b" }], "levelSeeds": [{}] }
              ]
            }
            """);
        // The message gives the theme and both counts, so that the wrong list can be found without
        // a search.
        Assert.Contains(
            "The theme \"sea\" has 2 levels in levelsInJourney, but 1 rows in levelSeeds",
            Assert.Throws<AssetException>(Game.Current.Assets.Get<MainJourney>).Message);
    }

    /// <summary>A new player may stay at the title for long, and it is all that a picture of the start shows.</summary>
    [Theory]
    [InlineData("{")]
    [InlineData("""{ "themes": [{ "levelsInJourney": [{ "levelID": "a" }] }] }""")]
    public void The_title_tells_of_a_journey_that_cannot_be_played(string journey)
    {
        // The first text is not valid JSON; the second can be parsed, but its level has no row of
        // seeds. Both have to be reported while the title is shown, before any level is asked for.
        using var game = new ChangedGame("journeys/classic.json", journey);
        // Its own pictures are missing here.
        Assert.Throws<AssetException>(() => new StartScene().Build());
        game.RunUntil(() => game.Errors.Any(error => error.Text.Contains("journeys/classic.json")));
    }

    /// <summary>A chest of two amounts could never be opened.</summary>
    [Theory]
    [InlineData("[2, 0]")]
    [InlineData("[0, 0, 0]")]
    [InlineData("[1, 1, 1], [2, -1, 0]")]
    public void A_chest_holds_three_amounts(string chests)
    {
        using var game = new ChangedGame(
            "settings/power-ups.json", $$"""{ "ownedAtStart": 4, "chests": [{{chests}}] }""");
        // The same message covers a row of the wrong length, a row of nothing but zeros and a
        // negative amount. In the last case the first row is right, so every row must be checked.
        Assert.Contains("three amounts", Assert.Throws<AssetException>(() => PowerUpAmounts.Get).Message);
    }

    /// <summary>A lesson that never came would keep all offers and advertisements away, and the rest of the
    /// tutorial.</summary>
    [Theory]
    [InlineData(4, 14, null)]
    [InlineData(5, 14, "Level 5 can have one lesson, not Hint and Shuffle")]
    [InlineData(4, 9, "Level 10 can have one lesson, not ExtraSlot and Joker")]
    [InlineData(0, 14, "teaches Hint")]
    public void Each_lesson_has_a_level_of_its_own(int levelOfHint, int firstJoker, string? fault)
    {
        // Joker has no level here; it follows from the file written below. A startingLevel of 9
        // puts its lesson on level 10, where ExtraSlot already is, while 14 puts it clear of the
        // others. Hint collides with Shuffle on level 5, and level 0 does not exist.
        using var game = new ChangedGame("settings/lessons.json", $$"""
            {
              "levelsWithoutTopHud": 5, "lastBasicLesson": "Shuffle",
              "lessons": [
                { "level": 1, "teaches": "Match", "steps": [1] }, { "level": 3, "teaches": "Undo", "steps": [2] },
                { "level": {{levelOfHint}}, "teaches": "Hint", "steps": [3] },
                { "level": 5, "teaches": "Shuffle", "steps": [4] }, { "level": 10, "teaches": "ExtraSlot", "steps": [5] },
                { "teaches": "Joker", "steps": [6] }, { "teaches": "Question", "steps": [7] }
              ]
            }
            """);
        // Must be written before Lessons.Get, which combines both files.
        game.Write("settings/special-tiles.json", $$"""
            { "jokerFrequency": { "levelFrequency": [{ "startingLevel": {{firstJoker}}, "levelFrequency": 10 }] } }
            """);
        var exception = Record.Exception(() => Lessons.Get);
        Assert.Equal(fault is not null, exception is AssetException);
        Assert.Contains(fault ?? "", exception?.Message ?? "");
    }

    /// <summary>The last tile would never land.</summary>
    [Fact]
    public void No_movement_lasts_less_than_no_time()
    {
        // Just the first duration is negative and the rest are zero, so the message has to name
        // moveTileDuration.
        using var game = new ChangedGame("settings/animation-timings.json", """
            {
              "moveTileDuration": -0.8, "tileScaleUpDownDuration": 0, "fadeInPopupDuration": 0, "moveUiElementDuration": 0,
              "timeToStayOn": 0, "layerMoveInGameDuration": 0
            }
            """);
        Assert.Contains("moveTileDuration", Assert.Throws<AssetException>(() => AnimationTimings.Get).Message);
    }

    /// <summary>
    /// Makes a journey of one theme with the given level ids. Each level gets its row of seeds,
    /// since a theme with fewer rows than levels is refused.
    /// </summary>
    private static MainJourney JourneyOf(params string[] levels) => new()
    {
        themes =
        [
            new BaseJourneyTheme
            {
                journeyId = "theme",
                levelsInJourney =
                    [.. levels.Select(id => new DatabaseLevelMap(id, "", 0, new TileSettings(3, [1, 2, 3])))],
                levelSeeds = [.. levels.Select(_ => new LevelSeedDistribution())],
                themeAssets = new ThemeAssets { look = "garden", themeTitle = "Theme" },
            },
        ],
    };

    /// <summary>A game whose data is one file, until a test writes more.</summary>
    private sealed class ChangedGame : TestGame
    {
        /// <summary>
        /// Points the asset folder to the game's data folder, so that shipped files are not found
        /// and only written ones count. The base constructor starts the game first, as Write needs
        /// its assets to work out the path.
        /// </summary>
        public ChangedGame(string path, string text)
            : base(change: setup => setup with { App = setup.App with { AssetFolder = setup.App.DataFolder } }) =>
            Write(path, text);

        /// <summary>
        /// Creates the folders on the way and replaces a file that exists. It does not make the
        /// game forget what it has already read.
        /// </summary>
        public void Write(string path, string text)
        {
            var file = Game.Assets.PathOf(path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
    }
}
