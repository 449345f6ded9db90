/*
 * Plays the game to an offer that trades a rewarded video for a power-up, an extra slot or a bonus
 * chest, and checks what the player holds afterwards. A test starts a PlayedGame at a level, opens
 * an offer through an event or a HUD button, taps, lets time run, and then compares player data,
 * panel state and the advertisements on screen. The running game is reached through static
 * lookups, so a test has one game at a time and disposes it at its end. Effects that take time
 * need a Run or RunUntil before they are checked.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class PowerUpOfferTests
{
    /// <summary>
    /// Looks the panel up at each use instead of keeping it, because each test plays a game of its
    /// own.
    /// </summary>
    private static PowerUpsPanel Panel => PlayedGame.Find<PowerUpsPanel>();

    /// <summary>
    /// The two cases enclose the moment at which the reward is earned: after 4 seconds of video the
    /// undo count stays as it was, after 5.1 seconds it is one higher.
    /// </summary>
    [Theory]
    [InlineData(5.1, 1)]
    [InlineData(4, 0)]
    public void Who_closes_the_app_at_the_end_of_a_video_has_earned_its_reward(double watched, int gets)
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        var before = game.Data.GetPlayerData().GetUndoCount();
        game.Events.OnExtraUndoPopup(game.Events);
        game.Run(0.5);
        game.Tap(Panel.showAdButton);
        // The watched seconds count from the moment the video is on screen, not from the tap, so
        // loading time cannot shift the boundary.
        game.RunUntil(() => Device.Current.Screen.Top is FullScreenAd);
        game.Run(watched);
        FullScreenAd.CloseBeforeApp();
        game.Restart();
        // The count is read after the restart, so it shows what was stored and not what the closed
        // game held in memory.
        Assert.Equal(before + gets, game.Data.GetPlayerData().GetUndoCount());
    }

    [Fact]
    public void A_video_brings_one_more_of_what_has_run_out_and_keeps_it()
    {
        using var game = PlayedGame.AtLevel(20);
        var player = game.Data.GetPlayerData();
        game.WaitForAds();
        var hud = PlayedGame.Find<BottomHud>();
        player.powerUpsInventory = new PowerUpsInventory { undos = 0, hints = 0, shuffles = 0 };
        var events = game.Events;
        // The inventory was replaced directly, so these events carry the zero counts to whoever
        // listens, such as the buttons that must now open an offer.
        events.OnUndoChanged(0, events);
        events.OnHintChanged(0, events);
        events.OnShuffleChanged(0, events);
        (BottomHudButton Button, Func<int> Count, string Title)[] offers =
        [
            (hud.undoButton, player.GetUndoCount, "Need another Undo?"),
            (hud.hintButton, player.GetHintCount, "Need another Hint?"),
            (hud.shuffleButton, player.GetShuffleCount, "Need another Shuffle?"),
        ];
        // Each button is tapped twice: the first offer is closed without a video and must give
        // nothing, the second is accepted.
        foreach (var (button, count, title) in offers)
        {
            game.Tap(button.button);
            game.Run(0.3);
            game.Tap(Panel.closeButton);
            game.Run(0.3);
            Assert.Equal(0, count());

            game.Tap(button.button);
            game.Run(0.3);
            Assert.Equal(title, Panel.titleText.Object.Get<Label>()!.Text);
            Assert.False(Panel.dontShowAgainArea.IsActive);
            // The open offer stops game time and swaps the banner for the medium rectangle. Both
            // are undone once the video has paid out.
            Assert.Equal(0, Game.Current.Time.Scale);
            Assert.False(Device.Current.Screen.HasBanner);
            Assert.NotNull(Device.Current.Screen.MediumRectangle);

            game.Tap(Panel.showAdButton);
            game.WatchVideo();
            Assert.Equal(1, count());
            Assert.False(Panel.isPanelOpen);
            Assert.Equal(1, Game.Current.Time.Scale);
            Assert.True(Device.Current.Screen.HasBanner);
            Assert.Null(Device.Current.Screen.MediumRectangle);
            // A second PlayerData loaded from storage must agree with the live one on all three
            // counts, so earlier rewards are checked again: (1, 0, 0) after the first pass, (1, 1,
            // 0) after the second, (1, 1, 1) after the third.
            var stored = new PlayerData();
            stored.Load();
            Assert.Equal(
                (player.GetUndoCount(), player.GetHintCount(), player.GetShuffleCount()),
                (stored.GetUndoCount(), stored.GetHintCount(), stored.GetShuffleCount()));
        }
    }

    [Theory]
    [InlineData("hint")]
    [InlineData("slot")]
    [InlineData("chest")]
    public void Whoever_is_cut_off_after_the_video_has_what_it_brought(string reward)
    {
        using var game = PlayedGame.AtLevel(20);
        var chest = PlayedGame.Find<BonusRewardPanel>();
        // Gives the streak a count of 1, which the chest is expected to use up and the other two
        // rewards to leave alone.
        game.Data.GetStreakData().IncreaseStreak();
        game.Manager.SetStreakEnable(true);
        switch (reward)
        {
            case "hint":
                game.Events.OnExtraHintPopup(game.Manager);
                break;
            case "slot":
                game.Events.OnExtraSlotPopup(game.Manager);
                break;
            default:
                Game.Current.Preferences.SetInt("info-rewarded-chest", 1);
                chest.Load();
                game.Events.OpenBonusChestOffer(new RewardOfferInfo(OfferType.Streak, 0, 1, 0), game.Manager);
                break;
        }
        game.Run(1.1);
        game.Tap(reward == "chest" ? chest.claimButton : Panel.showAdButton);
        // Only 0.05 seconds pass between the end of the video and the kill, so the reward has to
        // be stored at once and not at some later save.
        game.WatchVideo(thenRuns: 0.05);
        game.KillAndRestart();
        game.WaitForLevel();
        // Expected hints, extra slot and streak: "hint" gives (5, false, 1), "slot" gives (4,
        // true, 1), "chest" gives (5, false, 0). Each case thereby also shows that the other
        // rewards were not handed out.
        Assert.Equal(
            (reward == "slot" ? 4 : 5, reward == "slot", reward == "chest" ? 0 : 1),
            (game.Data.GetPlayerData().GetHintCount(), game.Manager.bottomBarManager.LastSlotIndex == 7,
                game.Data.GetStreakData().GetCurrentStreakCount()));
    }

    [Theory]
    [InlineData(AdOutcome.NoAnswer, true)]
    [InlineData(AdOutcome.NoFill, true)]
    [InlineData(AdOutcome.NoFill, false)]
    public void A_video_that_does_not_come_is_told_and_can_be_asked_for_again(AdOutcome outcome, bool isOnline)
    {
        // The outcome is set in the setup callback, so that it already holds when the game asks
        // for its first video.
        using var game = PlayedGame.AtLevel(20, () => Device.Current.Settings.Ads.Rewarded.Outcome = outcome);
        var phone = Device.Current.Settings;
        phone.Network.IsOnline = isOnline;
        game.RunUntil(() => Ads.Instance.Rewarded is not null);
        var before = game.Data.GetPlayerData().GetHintCount();
        game.Events.OnExtraHintPopup(game.Manager);
        game.Run(0.3);
        game.Tap(Panel.showAdButton);
        // An alpha of 1 means the notice has faded in completely; the offer behind it must still
        // be open then.
        game.RunUntil(() => BlackNotificationSystem.Instance!.wholeNotificationCanvasGroup.Alpha == 1);
        Assert.Equal((true, before), (Panel.isPanelOpen, game.Data.GetPlayerData().GetHintCount()));

        (phone.Ads.Rewarded.Outcome, phone.Network.IsOnline) = (AdOutcome.Fill, true);
        // Tapped again on the same open offer, without a new popup event, to show that a failure
        // leaves the button usable.
        game.Tap(Panel.showAdButton);
        game.WatchVideo();
        Assert.Equal((false, before + 1), (Panel.isPanelOpen, game.Data.GetPlayerData().GetHintCount()));
    }

    [Fact]
    public void A_message_over_an_offer_is_not_hidden_by_the_advertisement_beside_it()
    {
        using var game = PlayedGame.AtLevel(20);
        game.WaitForAds();
        // With this item in the inventory the button leads to a message popup instead of a video,
        // and the rectangle has to make way until the message is confirmed.
        Inventory.Instance!.AddItem(InventoryAdsExtension.ItemNoRewarded, 1);
        game.Events.OnExtraHintPopup(game.Manager);
        game.Run(0.3);
        game.Tap(Panel.showAdButton);
        game.Run(0.3);
        Assert.Null(Device.Current.Screen.MediumRectangle);

        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        game.Run(0.3);
        Assert.True(Panel.isPanelOpen);
        Assert.NotNull(Device.Current.Screen.MediumRectangle);
    }

    [Fact]
    public void The_extra_slot_can_come_without_its_offer()
    {
        using var game = PlayedGame.AtLevel(20);
        var slotButton = PlayedGame.Find<BottomHud>().extraSlotButton.button;
        game.Tap(slotButton);
        game.Run(0.3);
        // The preference exists as soon as the offer has been shown; ticking the toggle then gives
        // it the value 1, which makes the next tap skip the panel.
        Assert.True(Game.Current.Preferences.Has("extra-slot-popup"));
        game.Tap(Panel.dontShowAgainToggle);
        Assert.Equal(1, Game.Current.Preferences.GetInt("extra-slot-popup"));
        game.Tap(Panel.closeButton);
        game.Run(0.3);
        var lastSlot = game.Manager.bottomBarManager.LastSlotIndex;

        game.Tap(slotButton);
        Assert.False(Panel.container.IsActive);
        var seconds = TimeManager.Get!.secondsPassed;
        var heard = new List<string>();
        // Listening starts after the tap, so the list holds what is started from here on: the coin
        // sound and nothing else.
        Game.Current.Sound.Started += (_, clip) => heard.Add(clip.Path);
        game.WatchVideo();
        Assert.Equal(["sounds/coin.wav"], heard);
        // The level clock may advance by one second at most, although a video has to run for more
        // than four to be rewarded, so it must stand still meanwhile.
        Assert.InRange(TimeManager.Get.secondsPassed, seconds, seconds + 1);
        Assert.True(game.Data.GetPlayerData().GetExtraSlotState());
        Assert.Equal(lastSlot + 1, game.Manager.bottomBarManager.LastSlotIndex);
        Assert.Equal(1, Game.Current.Time.Scale);
    }
}
