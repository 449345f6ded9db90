using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class PowerUpOfferTests
{
    private static MahjongEventsManager Events => MahjongEventsManager.Get!;
    private static PowerUpsPanel Panel => PlayedGame.Find<PowerUpsPanel>();

    [Fact]
    public void A_video_brings_one_more_of_what_has_run_out_and_keeps_it()
    {
        using var game = PlayedGame.AtLevel(20);
        var player = game.Data.GetPlayerData();
        var footer = Ads.Instance.Footer = new FooterAd();
        footer.Show();
        (Action<Component> Ask, Func<int> Count, string Title)[] offers =
        [
            (Events.OnExtraUndoPopup, player.GetUndoCount, "Need another Undo?"),
            (Events.OnExtraHintPopup, player.GetHintCount, "Need another Hint?"),
            (Events.OnExtraShufflePopup, player.GetShuffleCount, "Need another Shuffle?"),
        ];
        foreach (var (ask, count, title) in offers)
        {
            var before = count();
            ask(Events);
            game.Host.Run(0.3);
            Assert.Equal(title, Panel.titleText.Object.Get<Label>()!.Text);
            Assert.False(Panel.dontShowAgainArea.IsActive);
            Assert.Equal(0, Game.Current.Time.Scale);
            Assert.False(Device.Current.Screen.HasBanner);
            Assert.NotNull(Device.Current.Screen.MediumRectangle);

            game.Host.Tap(Panel.showAdButton);
            game.WatchVideo();
            Assert.Equal(before + 1, count());
            Assert.False(Panel.isPanelOpen);
            Assert.Equal(1, Game.Current.Time.Scale);
            Assert.True(Device.Current.Screen.HasBanner);
            Assert.Null(Device.Current.Screen.MediumRectangle);
            var stored = new PlayerData();
            stored.Load();
            Assert.Equal(
                (player.GetUndoCount(), player.GetHintCount(), player.GetShuffleCount()),
                (stored.GetUndoCount(), stored.GetHintCount(), stored.GetShuffleCount()));

            ask(Events);
            game.Host.Run(0.3);
            game.Host.Tap(Panel.closeButton);
            game.Host.Run(0.3);
            Assert.Equal(before + 1, count());
        }
    }

    [Fact]
    public void The_extra_slot_can_come_without_its_offer()
    {
        using var game = PlayedGame.AtLevel(20);
        Events.OnExtraSlotPopup(Events);
        game.Host.Run(0.3);
        Assert.True(Game.Current.Preferences.Has("extra-slot-popup"));
        game.Host.Tap(Panel.dontShowAgainToggle);
        Assert.Equal(1, Game.Current.Preferences.GetInt("extra-slot-popup"));
        game.Host.Tap(Panel.closeButton);
        game.Host.Run(0.3);
        var lastSlot = game.Manager.bottomBarManager.LastSlotIndex;

        Events.OnExtraSlotPopup(Events);
        Assert.False(Panel.container.IsActive);
        game.WatchVideo();
        Assert.True(game.Data.GetPlayerData().GetExtraSlotState());
        Assert.Equal(lastSlot + 1, game.Manager.bottomBarManager.LastSlotIndex);
        Assert.Equal(1, Game.Current.Time.Scale);
    }
}
