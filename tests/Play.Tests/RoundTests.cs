/*
 * Plays one long evening with mouse clicks on a single shared PlayedGame. The test method runs its
 * private steps in a fixed order, and each step leaves behind the level, the tiles and the
 * power-up counts that the next one starts from. A step finds its panel in the live scenes, clicks
 * through it and waits until the game can go on. Moving a step changes which level and which
 * showing of the hand the others meet.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

/// <summary>The first evening of a new player, who has nothing but a mouse.</summary>
public sealed class RoundTests : IDisposable
{
    /// <summary>How long people hold a mouse button down.</summary>
    private const double ClickSeconds = 0.1;

    private readonly PlayedGame game = new PlayedGame().WaitForLevel();

    private BottomHud PowerUps => PlayedGame.Find<BottomHud>();

    /// <summary>
    /// The index counts from zero, so index 0 reads as level 1, the number that WinLevel is given.
    /// </summary>
    private int LevelNumber => game.Data.GetCurrentLevelData().globalLevelIndex + 1;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_is_led_by_the_hand_then_loses_wins_and_refills()
    {
        game.LetInterstitialsCome();
        FollowHand(times: 3);
        WinLevel(1);
        WinLevel(2);

        Click(FreeTile);
        FollowHand();
        game.RunUntil(() => game.BarTiles.Length == 0);
        WinLevel(3);

        FollowHand();
        WinLevel(4);
        // None of these has led over an advertisement.
        AdVisibilityBanManager.AddBan(HVAdType.Interstitial, new AdVisibilityBan("They are tested elsewhere"));

        FollowHand();
        WinLevel(5, opensChest: true);

        PauseAndRestart();
        LeaveAndComeBack();
        LoseAndRevive();
        LoseAndRestart();
        WinLevel(6);

        RefillUndo();
    }

    /// <summary>
    /// One tap takes one tile off the board. From 40 tiles, 39 must be left after resuming, and 40
    /// with an empty bar after the replay.
    /// </summary>
    private void PauseAndRestart()
    {
        var tiles = game.BoardTiles.Count();
        Click(FreeTile);
        Click(PlayedGame.Find<TopHud>().pauseGameButton);
        Click(Find<PausePanel>().resumeGameButton);
        Assert.Equal(tiles - 1, game.BoardTiles.Count());

        Click(PlayedGame.Find<TopHud>().pauseGameButton);
        Click(Find<PausePanel>().replayLevelButton);
        Click(Find<RestartPanel>().restartButton);
        WaitForBoard();
        Assert.Equal((tiles, 0), (game.BoardTiles.Count(), game.BarTiles.Length));
    }

    /// <summary>
    /// The ids are compared in order, so the same tiles in other places would fail as well. Layout
    /// reads the game anew at each call, which is why the values from before the restart are kept
    /// in variables.
    /// </summary>
    private void LeaveAndComeBack()
    {
        Click(FreeTile);
        Click(FreeTile);
        var (bar, board) = Layout();
        game.Restart();
        game.WaitForLevel();
        Assert.Equal(bar, Layout().Bar);
        Assert.Equal(board, Layout().Board);

        (int[] Bar, int[] Board) Layout() =>
            (Ids(game.BarTiles), Ids(game.BoardTiles));

        static int[] Ids(IEnumerable<TileView> tiles) => tiles.Select(tile => tile.uniqueId).ToArray();
    }

    private void LoseAndRevive()
    {
        game.Lose();
        Click(Find<ReviveAndGameOverPanel>().reviveButton);
        Click(Find<GenericMessagePopup>().confirmButton);
        game.WatchVideo();
        game.RunUntil(() => game.TakesTaps);
        // Both ends count as inside the range, so a bar that still holds seven tiles after the
        // revival fails.
        Assert.InRange(game.BarTiles.Length, 0, 6);
    }

    private void LoseAndRestart()
    {
        game.Lose();
        Click(Find<ReviveAndGameOverPanel>().restartButton);
        WaitForBoard();
        Assert.Empty(game.BarTiles);
    }

    private void RefillUndo()
    {
        var player = game.Data.GetPlayerData();
        // Each pass spends one undo on a tile just tapped. The bar must be empty and taps welcome
        // again before the next pass, or its tap would meet a tile still on its way.
        while (player.GetUndoCount() > 0)
        {
            Click(FreeTile);
            Click(PowerUps.undoButton);
            game.RunUntil(() => game.BarTiles.Length == 0 && game.TakesTaps);
        }
        // With no undo left, the same button leads to the panel that offers a video, and the video
        // brings the count from 0 to 1.
        Click(PowerUps.undoButton);
        Click(Find<PowerUpsPanel>().showAdButton);
        game.WatchVideo();
        Assert.Equal(1, player.GetUndoCount());
    }

    /// <summary>
    /// Picked afresh at each use, so two clicks in a row take two different tiles.
    /// </summary>
    private TileView FreeTile => game.FreeTiles.First();

    private static T Find<T>() where T : Component => PlayedGame.Find<T>();

    /// <summary>Does what the hand shows.</summary>
    private void FollowHand(int times = 1)
    {
        var hand = Find<HandAnimatorModule>();
        for (var i = 0; i < times; i++)
        {
            // The hand alone is not enough: the click waits until the highlight takes input too.
            game.RunUntil(() => hand.handImage.Enabled && Find<TutorialManager>().highlightCanvas.Interactable);
            Click(hand);
        }
        game.RunUntil(() => !hand.handImage.Enabled && game.TakesTaps);
    }

    /// <summary>Plays on to the end and goes on to the next level.</summary>
    private void WinLevel(int number, bool opensChest = false)
    {
        // The number is checked before and after, so a win that repeats or skips a level fails
        // here.
        Assert.Equal(number, LevelNumber);
        Assert.True(new AutoPlayer(game, number).Play());
        var results = Find<ResultsPanel>();
        // With a chest, the way on leads through its claim button, a confirmation and a video
        // instead of the continue button.
        if (opensChest)
        {
            var chest = Find<BonusRewardPanel>();
            game.RunUntil(() => chest.isPanelOpen);
            game.Run(1);
            Click(chest.claimButton);
            Click(Find<GenericMessagePopup>().confirmButton);
            game.WatchVideo();
        }
        else
        {
            game.RunUntil(() => results.isPanelOpen && results.continueButton.Interactable);
            Assert.Contains(results.stars, star => star.IsActive);
            Click(results.continueButton);
        }
        WaitForBoard();
        Assert.Equal(number + 1, LevelNumber);
    }

    private void WaitForBoard()
    {
        // Gives the old level time to go, so that the wait is meant for the new one.
        game.Run(0.5);
        game.WaitForLevel();
    }

    /// <summary>Clicks as slowly as people do, and looks what comes of it.</summary>
    private void Click(Component target)
    {
        // Pressing and releasing at the same point makes a drag of no length, held for 0.1
        // seconds. With the 0.4 seconds after it, a click takes half a second.
        var point = TestGame.PointOf(target);
        game.Drag(point, point, ClickSeconds);
        game.Run(0.4);
    }
}
