/*
 * Plays the tutorial as a player would, through taps and frames, and checks the hand, the lesson
 * text, the locked buttons and the recorded steps. A level is entered through Open or WinAndGoOn,
 * which both end in WaitForLesson; WaitForHand then waits until the lesson accepts taps. The
 * static properties look their objects up anew at each use, so they stay valid after Restart. The
 * test framework creates the class once per test case, so each case plays its own game.
 */
using System.Numerics;
using Engine;
using Mahjong;

namespace PlayTests;

public sealed class TutorialTests : IDisposable
{
    /// <summary>
    /// Step numbers in the order in which the long walk-through completes them: 1 to 3 for the
    /// first match, 13 and 14 for undo, 15 hint, 16 shuffle, 17 extra space, 18 to 20 magic wand,
    /// 21 question mark. Assert.Equal compares the order too.
    /// </summary>
    private static readonly int[] AllSteps = [1, 2, 3, 13, 14, 15, 16, 17, 18, 19, 20, 21];

    private readonly PlayedGame game = new();

    private static HandAnimatorModule Hand => PlayedGame.Find<HandAnimatorModule>();

    private static TutorialManager Tutorial => PlayedGame.Find<TutorialManager>();

    private static bool IsHandShown => Hand.handImage.Enabled;

    /// <summary>
    /// Gives the localization key, not the translated words, so the checks do not depend on a
    /// language. It is empty while the panel is inactive or the highlight is fully transparent.
    /// </summary>
    private static string Text => Tutorial.textPanel.Object.IsActiveInScene && Tutorial.highlightCanvas.Alpha > 0
        ? Tutorial.tutorialText.localizationKey!
        : "";

    private BottomHud Hud => PlayedGame.Find<BottomHud>();

    private List<int> Steps => game.Data.GetTutorialData().stepsCompleted;

    /// <summary>The board tile that is lifted above the dimmed screen.</summary>
    private TileView? PointedTile => game.BoardTiles.SingleOrDefault(
        tile => tile.tileRenderer.SortingLayer == SortingLayer.Named(Constants.SORTING_HIGHLIGHT));

    /// <summary>A free tile that nobody points at.</summary>
    private TileView OtherTile => game.FreeTiles.Last(tile => tile != PointedTile);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_hand_leads_a_new_player_through_the_first_levels()
    {
        game.WaitForLevel();
        WaitForHand();
        Assert.Equal("ma_tutorial_match3", Text);
        // During the first lesson a tap on a tile that is not pointed at must do nothing.
        game.Tap(OtherTile);
        Assert.Empty(game.BarTiles);
        var first = PointedTile!;
        game.Tap(LowerEdgeOf(first));
        Assert.Equal([first], game.BarTiles);
        // Each tap lands where the hand is at that moment, so two taps take the second and third
        // tile and complete the match.
        game.Tap(Hand, times: 2);
        Assert.Equal([1, 2, 3], Steps);
        Assert.False(IsHandShown);
        Assert.All(game.BoardTiles, tile => Assert.True(tile.Clickable));

        WinAndGoOn();
        Assert.False(IsHandShown);
        Assert.Equal("", Text);

        WinAndGoOn();
        Assert.False(IsHandShown);
        // Restarts before any tile is taken, because the undo lesson begins only once there is a
        // tile to take back.
        Restart();
        // Its own lesson is yet to come.
        Assert.False(Hud.hintButton.button.CanInteract);
        var tile = OtherTile;
        game.Tap(tile);
        WaitForHand();
        Assert.Equal("ma_tutorial_undo", Text);
        game.Tap(OtherTile);
        Assert.Equal([tile], game.BarTiles);
        game.Tap(LowerEdgeOf(Hud.undoButton));
        // The undone tile needs time to travel back, and the automatic player that follows needs a
        // board that takes taps.
        game.RunUntil(() => game.BarTiles.Length == 0 && game.TakesTaps);
        Assert.Contains(tile, game.BoardTiles);

        WinAndGoOn();
        WaitForHand();
        Assert.Equal("ma_tutorial_hint", Text);
        var before = game.BoardTiles.Count();
        game.Tap(Hand);
        Assert.Equal(before - 3, game.BoardTiles.Count());

        WinAndGoOn();
        WaitForHand();
        Assert.Equal("ma_tutorial_shuffle", Text);
        // The store stays locked until the shuffle lesson is done.
        Assert.False(Hud.storeButton.button.CanInteract);
        game.Tap(LowerEdgeOf(Hud.shuffleButton));
        Assert.Equal(1, game.Level.shuffleUseCount);
        Assert.True(Hud.storeButton.button.CanInteract);

        Open(9);
        WaitForHand();
        Assert.Equal("ma_tutorial_extra_space", Text);
        game.Tap(Hand);
        Assert.True(game.Data.GetPlayerData().GetExtraSlotState());
        Assert.Equal(7, game.Manager.bottomBarManager.LastSlotIndex);

        Open(14);
        WaitForHand();
        // This lesson has three steps: two taps on tiles, then one on the wand, recorded as 18, 19
        // and 20.
        game.Tap(Hand, times: 2);
        Assert.Equal("ma_tutorial_magic_wand", Text);
        game.Tap(Hand);

        Open(18);
        WaitForHand();
        Assert.Equal("ma_tutorial_question_mark", Text);
        var question = PointedTile!;
        Assert.Equal(TileType.Question, question.tileType);
        game.Tap(question);
        game.RunUntil(() => question.tileType == TileType.Normal);

        Assert.Equal(AllSteps, Steps);
        Assert.True(game.Data.GetTutorialData().IsTutorialCompleted());
        Assert.False(IsHandShown);
        // The highlight fades out, so its alpha is checked a little later than the hand.
        game.Run(0.3);
        Assert.Equal(0, Tutorial.highlightCanvas.Alpha);
    }

    [Fact]
    public void A_lesson_moves_to_another_level_by_its_number_alone()
    {
        game.WaitForLevel();
        // The lesson's level counts from 1 while Open counts from 0, so 7 means Open(6). The hint
        // must stay locked on 5, be taught on 6 and be free on 7.
        Lessons.Get[LessonTopic.Hint].level = 7;
        Open(3);
        // Leaves the hand time to appear, since its absence right after opening would prove
        // little.
        game.Run(0.5);
        Assert.False(IsHandShown);
        Open(5);
        Assert.False(Hud.hintButton.button.CanInteract);
        Open(6);
        WaitForHand();
        Assert.Equal("ma_tutorial_hint", Text);
        game.Tap(Hand);
        Open(7);
        Assert.True(Hud.hintButton.button.CanInteract);
    }

    [Fact]
    public void A_lesson_goes_on_where_the_app_was_closed()
    {
        game.WaitForLevel();
        WaitForHand();
        game.Tap(Hand);
        var face = game.BarTiles[0].sharedId;
        Restart();
        WaitForHand();
        // The restart builds new tile views, so tiles are compared by their face and not by
        // reference.
        Assert.Equal(face, game.BarTiles[0].sharedId);
        Assert.Equal(face, PointedTile!.sharedId);
        Assert.All(game.BoardTiles, tile => Assert.True(tile.Clickable));
        game.Tap(Hand, times: 2);
        Assert.Equal([1, 2, 3], Steps);

        Open(2);
        game.Tap(OtherTile);
        // Taking a tile completes step 13 at once; step 14 waits for the undo itself, so closing
        // the app here leaves the lesson half done.
        Assert.Equal([1, 2, 3, 13], Steps);
        Restart();
        WaitForHand();
        Assert.Equal("ma_tutorial_undo", Text);
        // A new board has nothing to take back yet.
        Open(2, isRestart: true);
        Assert.False(IsHandShown);
        game.Tap(OtherTile);
        WaitForHand();
        game.Tap(Hand);
        game.RunUntil(() => game.BarTiles.Length == 0);
        Assert.Equal([1, 2, 3, 13, 14], Steps);
    }

    [Fact]
    public void A_slow_click_counts_though_the_hand_is_about_to_move_away()
    {
        game.WaitForLevel();
        Open(2);
        game.Tap(OtherTile);
        WaitForHand();
        var button = Hud.undoButton;
        // Waits for the moment when the hand is level with the button, the end of its movement, so
        // that the slow press spans its turning back.
        game.RunUntil(() => Hand.Object.Position.Y - button.Object.Position.Y < 0.001f);
        var point = TestGame.PointOf(button);
        // A drag from a point to itself is a press held for 0.3 seconds.
        game.Drag(point, point, seconds: 0.3);
        Assert.Contains(14, Steps);
    }

    [Fact]
    public void A_tile_that_leaves_in_another_way_needs_no_pointing_at()
    {
        game.WaitForLevel();
        Open(14);
        WaitForHand();
        var targets = game.Level.GetTilesForJokerTutorial()!;
        game.Tap(game.BoardTiles.First(tile => tile.uniqueId == targets[1]));
        // Taking the second target first must leave the hand on the first one.
        Assert.Equal(targets[0], PointedTile!.uniqueId);
        // Completes the pair that has begun, the pointed tile included.
        game.Tap(Hud.hintButton);
        // Nobody can tap a tile meanwhile, nor can the hand.
        game.Tap(Hand);
        game.RunUntil(() => game.TakesTaps);
        // Both steps count although the player tapped only one of the two tiles; the extra tap on
        // the hand must not have completed step 20.
        Assert.Equal([18, 19], Steps);
        Assert.Equal(targets[2], PointedTile!.uniqueId);
        Assert.Equal("ma_tutorial_magic_wand", Text);
    }

    [Fact]
    public void Another_level_ends_a_lesson_and_has_its_usual_size()
    {
        game.WaitForLevel();
        Open(5);
        // Level 5 has no lesson, so its camera size is the usual one to which the game must return
        // after the lesson on level 3.
        var size = Camera.Main!.Size;
        Open(3);
        WaitForHand();
        game.Run(0.3);
        Assert.NotNull(Tutorial.hudCanvas.Camera);
        Open(5);
        Assert.Equal(size, Camera.Main!.Size);
        Assert.False(IsHandShown);
        Assert.Equal("", Text);
        Assert.Null(Tutorial.hudCanvas.Camera);
        // Leaving the level must not count as having learned the hint.
        Assert.DoesNotContain(15, Steps);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(9, false)]
    public void Who_skips_the_tutorial_plays_on_at_once(int level, bool whileOpening)
    {
        game.WaitForLevel();
        Open(level);
        if (level == 2)
        {
            // Skips while the game waits for the highlight and hears no taps on the board.
            game.Tap(OtherTile);
            Assert.False(game.TakesTaps);
        }
        else
        {
            WaitForHand();
        }
        if (whileOpening)
        {
            game.Manager.OpenLevel(game.Level.LevelInformation, comingFromPrevious: true, isRestart: true);
            game.Run(0.3);
        }
        // A copy taken before the skip, so that a step added by skipping would show up as a
        // difference.
        var steps = Steps.ToArray();
        game.Tap(Tutorial.skipTutorialButton);
        game.WaitForLevel();
        game.Run(0.3);
        Assert.False(IsHandShown);
        Assert.Equal("", Text);
        Assert.Equal(steps, Steps);
        Assert.False(Tutorial.skipTutorialButton.Object.IsActive);
        Assert.True(PlayedGame.Find<TopHud>().canvasGroup.Interactable);
        var tile = OtherTile;
        game.Tap(tile);
        Assert.Contains(tile, game.BarTiles);

        // Level 4 would teach the shuffle; after a skip its lesson must stay away too.
        Open(4);
        game.Run(0.3);
        Assert.False(IsHandShown);
    }

    /// <summary>
    /// Aims 60 below the centre, to show that the target can be hit beside the spot at which the
    /// hand points.
    /// </summary>
    private static Vector2 LowerEdgeOf(Component target) => TestGame.PointOf(target) - new Vector2(0, 60);

    /// <summary>Opens a level and waits until its lesson has begun.</summary>
    private void Open(int level, bool isRestart = false)
    {
        game.Manager.OpenLevel(
            new LevelInformation(game.Data.mainJourney.GetFirstThemeID(), level), comingFromPrevious: true,
            isRestart: isRestart);
        WaitForLesson();
    }

    private void WinAndGoOn()
    {
        // The level is really played to its end, so the lesson that follows is reached by the
        // normal way through the results.
        Assert.True(new AutoPlayer(game, 1).Play());
        var results = PlayedGame.Find<ResultsPanel>();
        game.RunUntil(() => results.isPanelOpen && results.continueButton.Interactable);
        Assert.False(Tutorial.skipTutorialButton.Object.IsActive);
        game.Tap(results.continueButton);
        WaitForLesson();
    }

    private void WaitForLesson()
    {
        var isOpen = false;
        // Hears only a LevelOpened raised from now on, so call this directly after the action that
        // opens the level. The frame after the event lets the lesson begin.
        game.Events.LevelOpened += () => isOpen = true;
        game.RunUntil(() => isOpen);
        game.Frame();
    }

    /// <summary>
    /// A visible hand is not enough: taps count only once the highlight is interactable too. A
    /// lesson that does not get there within the limit fails the test.
    /// </summary>
    private void WaitForHand() =>
        game.RunUntil(() => IsHandShown && Tutorial.highlightCanvas.Interactable, atMost: 3);

    private void Restart()
    {
        game.Restart();
        game.WaitForLevel();
    }
}
