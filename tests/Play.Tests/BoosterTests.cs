/*
 * Tests the offer of free power-ups for a video before a new level. The rules of the offer are
 * fetched as a remote value, so a test sets them before it opens a level. OpenLevel is for cases
 * where the offer must come, since it waits for the panel. xUnit makes a new instance for each
 * test, so the game in the field is not shared between tests, and Dispose ends it.
 */
using Engine;
using Mahjong;

namespace PlayTests;

public sealed class BoosterTests : IDisposable
{
    private const string Key = "Mahjong_Booster";

    private readonly PlayedGame game = PlayedGame.AtLevel(20);

    private static BoosterPanel Panel => PlayedGame.Find<BoosterPanel>();

    private static BottomHud Hud => PlayedGame.Find<BottomHud>();

    /// <summary>
    /// In the order undos, hints, shuffles, read anew from the player's data at each call.
    /// </summary>
    private int[] Counts
    {
        get
        {
            var player = game.Data.GetPlayerData();
            return [player.GetUndoCount(), player.GetHintCount(), player.GetShuffleCount()];
        }
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_level_begins_with_what_a_video_has_brought()
    {
        OfferAlways();
        for (var round = 1; round <= 2; round++)
        {
            OpenLevel(10 + round);
            // The open offer stops the game: time stands still and the board takes no taps.
            Assert.Equal((true, 0, false), (Panel.isPanelOpen, Game.Current.Time.Scale, game.TakesTaps));
            game.Tap(Panel.claimButton);
            game.WatchVideo(thenRuns: 0.1);
            // Starting from 4 of each, round 1 gives 6, 4, 5 and round 2 gives 8, 4, 6. The rules
            // do not mention shuffles, so the one shuffle a round comes from the defaults.
            Assert.Equal([4 + 2 * round, 4, 4 + round], Counts);
            // A second PlayerData reads the storage itself, which shows that the gift is saved at
            // once and not just held in memory.
            var stored = new PlayerData();
            stored.Load();
            Assert.Equal(Counts[0], stored.GetUndoCount());
            // The data is ahead of the display: shortly after the video the button still shows the
            // old count, in round 1 a 4, and then 6.
            Assert.Equal($"{2 + 2 * round}", Hud.undoButton.powerUpCountText.Text);
            game.Run(0.6);
            Assert.Equal($"{4 + 2 * round}", Hud.undoButton.powerUpCountText.Text);
            game.WaitForLevel();
            Assert.Equal((false, 1), (Panel.isPanelOpen, Game.Current.Time.Scale));
            Assert.Equal($"{4 + round}", Hud.shuffleButton.powerUpCountText.Text);
        }
        // Opens the same level again with the booster checks on; a level that is not new gets no
        // second offer.
        game.Manager.OpenLevel(skipBoosterChecks: false);
        game.Frame(5);
        game.WaitForLevel();
        Assert.False(Panel.isPanelOpen);
    }

    [Fact]
    public void Whoever_declines_plays_on_without()
    {
        OfferAlways();
        var before = Counts;
        OpenLevel(11);
        game.Tap(Panel.skipButton);
        game.WaitForLevel();

        OpenLevel(12);
        game.Tap(Panel.claimButton);
        // A video left before its end closes the offer and gives nothing, yet the level must go on
        // at normal speed.
        game.WatchVideo(toTheEnd: false);
        game.WaitForLevel();
        Assert.Equal(before, Counts);
        Assert.Equal((false, 1), (Panel.isPanelOpen, Game.Current.Time.Scale));
    }

    /// <summary>
    /// The chance is 1 in each case, so what holds the offer back is the one rule that differs:
    /// switched off, a level not yet reached, or nothing to give.
    /// </summary>
    [Theory]
    [InlineData("""{ "Enabled": false, "LevelToEnable": 0, "PercentageOfPossibilityToShow": 1 }""")]
    [InlineData("""{ "LevelToEnable": 21, "PercentageOfPossibilityToShow": 1 }""")]
    [InlineData("""
        { "LevelToEnable": 0, "PercentageOfPossibilityToShow": 1, "MinUndosToGive": 0, "MaxUndosToGive": 0,
          "MinHintsToGive": 0, "MaxHintsToGive": 0, "MinShufflesToGive": 0, "MaxShufflesToGive": 0 }
        """)]
    public void The_studio_decides_who_gets_an_offer(string rules)
    {
        game.FetchRemoteValue(Key, rules);
        game.Manager.PlayOn(inJourney: false, game.Data.GetMainData().Levels.ElementAt(11).LevelInformation);
        game.Frame(5);
        game.WaitForLevel();
        Assert.False(Panel.isPanelOpen);
    }

    /// <summary>Two undos and a shuffle before each new level.</summary>
    private void OfferAlways() => game.FetchRemoteValue(Key, """
        { "LevelToEnable": 0, "PercentageOfPossibilityToShow": 1, "MinUndosToGive": 2, "MaxUndosToGive": 2,
          "MinHintsToGive": 0, "MaxHintsToGive": 0 }
        """);

    /// <summary>Waits until the player has seen the offer.</summary>
    private void OpenLevel(int index)
    {
        game.Manager.PlayOn(inJourney: false, game.Data.GetMainData().Levels.ElementAt(index).LevelInformation);
        game.RunUntil(() => Panel.isPanelOpen);
        game.Run(1);
    }
}
