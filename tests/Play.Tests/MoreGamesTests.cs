/*
 * Checks how the mini store, the icon row on the results and the sharing entry in the settings
 * behave. The simulated phone stands at the other end: its top card tells which store page, app or
 * message was opened, and the recorded reports tell what was counted. Reports add up over a whole
 * test, so the expected counts cover its earlier steps too. Waits before taps and checks let
 * panels and icons finish their animations.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

/// <summary>How players share the game and find the studio's others.</summary>
public class MoreGamesTests
{
    /// <summary>
    /// The app ID behind the first icon. A store card shows it as its text, and InstalledApps lists
    /// games by it.
    /// </summary>
    private const string Kitewick = "example.tilehearth.kitewick";

    private static SettingsModal Settings => PlayedGame.Find<SettingsModal>();

    private static UiMiniStoreIconsPanel MiniStore => PlayedGame.Find<UiMiniStoreIconsPanel>();

    /// <summary>
    /// Null when nothing is on top, and also when the top is something other than a card, such as a
    /// full-screen advertisement.
    /// </summary>
    private static string? ShownByPhone => (Device.Current.Screen.Top as PhoneCard)?.Text;

    [Fact]
    public void The_settings_make_way_for_the_other_games_and_come_back()
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        OpenSettings(game);
        game.Tap(Row("MoreGames"));
        game.Run(2);
        // The settings are hidden while the store is open, and closing the store brings them back.
        Assert.Equal((VisibilityState.Hidden, true), (Settings.Visibility, MiniStore.IsOpen));
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect));
        Assert.Equal(
            ["Kitewick", "Bumblebarn", "Teapot Tides", "Mossy Mail", "Pebble Parade", "Noodle Orbit"],
            MiniStore.Buttons.Select(button => button.appName.Text));
        // Four cells of 220.1 would exceed the width of 864 and three rows of 255 the height of
        // 600, so the six icons lie three by two: 3 * 220.1 + 2 * 76.8 = 813.9.
        Assert.Equal((864f, 600f), (MiniStore.content.Rect!.Width, MiniStore.content.Rect.Height));
        Assert.Equal((220.1f, 255f, 76.8f), (
            MathF.Round(MiniStore.gridLayoutGroup.CellSize.X, 1), MiniStore.gridLayoutGroup.CellSize.Y,
            MathF.Round(MiniStore.gridLayoutGroup.Spacing.X, 1)));

        game.Tap(MiniStore.Buttons[0]);
        Assert.Equal(Kitewick, ShownByPhone);
        game.TapOnPhone("Close");
        // Once the game is installed, the same icon opens the app and not its store page.
        Device.Current.Settings.Apps.InstalledApps.Add(Kitewick);
        game.Tap(MiniStore.Buttons[0]);
        Assert.Equal(PhoneCardKind.App, ((PhoneCard)Device.Current.Screen.Top!).Kind);
        game.TapOnPhone("Close");
        game.Tap(MiniStore.close);
        game.Run(1);
        Assert.Equal((VisibilityState.Shown, false), (Settings.Visibility, MiniStore.IsOpen));

        // With the settings closed first, the store now opens on its own and has nothing to bring
        // back.
        game.Press(Key.Escape);
        game.Run(1);
        MiniStore.Open("elsewhere");
        // Opening an open store changes nothing: the reports below name "elsewhere" but not
        // "again".
        MiniStore.Open("again");
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((VisibilityState.Hidden, false), (Settings.Visibility, MiniStore.IsOpen));
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect));
        // The first visit had a click and so has no report of no action; the second had none. The
        // tap on the installed game adds no second click.
        Assert.Equal(
            [
                "hv_cp_store_show, [opened_from: Settings]",
                $"hv_cp_store_app_click, [appID: {Kitewick}, opened_from: MiniStorePanelIcons]",
                "hv_cp_store_show, [opened_from: elsewhere]", "hv_cp_store_show_no_action, [opened_from: elsewhere]",
            ],
            game.Reports("hv_cp_store_show", "hv_cp_store_app_click", "hv_cp_store_show_no_action"));
        // Six icons in each of two visits; the ignored opening adds none.
        Assert.Equal(12, game.Reports("hv_cp_store_app_impression").Length);
    }

    /// <summary>
    /// The last two values are the width of the scrolled content and the height of one row, in
    /// layout units and not in display pixels.
    /// </summary>
    [Theory]
    [InlineData(2340, 1080, 2106, 270)]
    [InlineData(2388, 1668, 1728, 268)]
    public void A_wide_display_has_all_games_in_a_row_that_moves_or_in_a_second_one(
        int width, int height, int rowWidth, int rowHeight)
    {
        var display = new DisplaySettings { Width = width, Height = height }.Create();
        using var game = new TestGame(
            () => SceneList.Create("more-games").Build(), ReturningPlayer.Hooks,
            change: setup => setup with { Display = display });
        // The pattern also copes with a panel that does not exist yet while the scene is starting.
        game.RunUntil(() => PlayedGame.Find<UiMiniStoreIconsPanel>() is { IsOpen: true });
        game.Run(3);
        var icons = MiniStore.Buttons;
        Assert.Equal((11, rowWidth, rowHeight), (icons.Count, Round(MiniStore.content.Rect!.Width), GetHeight()));
        // The row is wider than the display: the last icon lies beyond the right edge until the
        // row is scrolled to its end.
        Assert.InRange(TestGame.PointOf(icons[0]).X, 0, width);
        Assert.True(TestGame.PointOf(icons[10]).X > width);
        MiniStore.scrollView.NormalizedPosition = Vector2.One;
        game.Run(1);
        Assert.InRange(TestGame.PointOf(icons[10]).X, 0, width);

        game.Tap(MiniStore.close);
        // Set before the store opens again, so that this opening lays out nine icons and holds
        // back the last two for the second row.
        MiniStore.useExpandMethod = true;
        MiniStore.Open();
        game.Run(3);
        Assert.Equal([9, 10], Hidden());
        game.Tap(MiniStore.expandArrow);
        game.Run(1);
        // The leeway of 1 is for rounding, as rowHeight is itself a rounded number: twice 270 may
        // come out as 540 or 541.
        Assert.InRange(GetHeight(), 2 * rowHeight, 2 * rowHeight + 1);
        Assert.Empty(Hidden());
        game.Tap(MiniStore.shrinkArrow);
        game.Run(1);
        Assert.Equal(rowHeight, GetHeight());
        Assert.Equal([9, 10], Hidden());

        // Icons that are held back stay in the list with a scale of 0, so the scale tells them
        // apart and not the count.
        int[] Hidden() => [.. Enumerable.Range(0, icons.Count).Where(i => icons[i].Object.LocalScale.X == 0)];

        static int GetHeight() => Round(MiniStore.content.Rect!.Height);

        static int Round(float length) => (int)MathF.Round(length);
    }

    [Fact]
    public void A_game_that_no_store_knows_yet_is_only_seen()
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        // The entry has a name but no app ID. Its icon appears, yet a tap opens nothing, and
        // neither the showing nor the tap is reported.
        CrossPromo.Instance!.Entries = [new GameEntry { AppName = "Soon" }];
        MiniStore.Open();
        game.Run(2);
        game.Tap(MiniStore.Buttons[0]);
        Assert.Equal(("Soon", null), (MiniStore.Buttons[0].appName.Text, ShownByPhone));
        Assert.Empty(game.Reports("hv_cp_store_app_impression", "hv_cp_store_app_click"));
    }

    [Fact]
    public void Each_showing_of_the_settings_has_another_game()
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        // Every opening moves on to the next game in the list, so three rounds must report three
        // different ones.
        for (var i = 0; i < 3; i++)
        {
            OpenSettings(game);
            game.Press(Key.Escape);
            game.Run(1);
        }
        // Cuts the short name out of a report: from "example.tilehearth.kitewick," it keeps
        // "kitewick".
        Assert.Equal(
            ["kitewick", "bumblebarn", "teapottides"],
            game.Reports("hv_cp_impression").Select(report => report.Split("tilehearth.")[1].Split(',')[0]));
    }

    [Fact]
    public void The_results_show_the_other_games_one_after_the_other()
    {
        using var game = PlayedGame.AtLevel(5, () => PlayedGame.SetRemoteValue("cp_sorting_provider", """
            {
              "example.tilehearth.kitewick": true, "example.tilehearth.bumblebarn": true,
              "example.tilehearth.mothlamp": true, "example.tilehearth.owlhour": true,
              "example.tilehearth.plumpirates": true
            }
            """)).WaitForAds();
        // The five games named in the remote value give the five icons that the indices below rely
        // on.
        var row = game.Win().moreGamesIconsPanel;
        game.RunUntil(() => row.Buttons.Count == 5);
        var icons = row.Buttons;
        // Nothing is visible after 0.35 seconds. By 0.5 the last icon has begun to grow, while the
        // row is still near its right end and scrolling towards the first.
        game.Run(0.35);
        Assert.All(icons, icon => Assert.Equal(0, icon.Object.LocalScale.X));
        game.Run(0.15);
        Assert.Equal([4], Seen());
        Assert.InRange(row.scrollView.NormalizedPosition.X, 0.8f, 0.99f);

        var hold = TestGame.PointOf(row) with { Y = 1800 };
        game.Game.Input.PointerDown(0, hold);
        // The frame lets the press take effect before the position is read.
        game.Frame();
        var before = row.scrollView.NormalizedPosition;
        game.Run(0.45);
        Assert.Equal(before, row.scrollView.NormalizedPosition);
        // A held finger stops the scrolling but not the icons, which keep appearing from last to
        // first. After the release the row moves on to 0.
        Assert.Equal([1, 2, 3, 4], Seen());
        game.Game.Input.PointerUp(0, hold);
        game.Run(1);
        Assert.Equal(0, row.scrollView.NormalizedPosition.X);
        Assert.Equal(5, game.Reports("hv_cp_impression").Length);

        // Fourth in the remote value but last in the row, so the row does not simply keep the
        // order of that value.
        Assert.Equal("Owl Hour", icons[^1].appName.Text);
        game.Tap(icons[0]);
        Assert.Equal(Kitewick, ShownByPhone);
        Assert.Single(game.Reports("hv_cp_click"));
        game.TapOnPhone("Close");
        // The click now leads to the mini store and no longer to the phone's store; it is still
        // counted, which makes two.
        row.defaultOperationType = ClickOperationType.MiniStore;
        game.Tap(icons[0]);
        Assert.Equal((true, null), (MiniStore.IsOpen, ShownByPhone));
        Assert.Equal(["hv_cp_store_show, [opened_from: MoreGamesPanelIcons]"], game.Reports("hv_cp_store_show"));
        Assert.Equal(2, game.Reports("hv_cp_click").Length);

        int[] Seen() => [.. Enumerable.Range(0, 5).Where(i => icons[i].Object.LocalScale.X > 0)];
    }

    [Fact]
    public void New_players_see_no_other_games_yet()
    {
        // One level below the one that shows the row in the test above.
        using var game = PlayedGame.AtLevel(4).WaitForAds();
        var results = game.Win();
        // Long enough for the row to have appeared if it were going to; a shorter wait would prove
        // nothing.
        game.Run(3);
        Assert.False(results.moreGamesIconsPanel.IsOpen);
        Assert.Empty(game.Reports("hv_cp_impression"));
    }

    [Fact]
    public void A_game_is_found_in_the_store_although_nobody_counts_the_way_there()
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        // The call that counts the visit fails. The store page must open all the same, with one
        // error logged.
        Device.Current.Settings.FailingCalls = [nameof(AttributionService.AttributeAndOpenStore)];
        MiniStore.Open("elsewhere");
        game.Run(2);
        game.Tap(MiniStore.Buttons[0]);
        Assert.Equal(Kitewick, ShownByPhone);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Players_recommend_the_game_from_the_settings()
    {
        using var game = PlayedGame.AtLevel(20).WaitForAds();
        OpenSettings(game);
        game.Tap(Row("ShareWithFriends"));
        game.Run(0.5);
        Assert.Contains("Tile Hearth", ShownByPhone);
        Assert.EndsWith("\n\nhttps://tilehearth.example/get", ShownByPhone);
        // Sending closes the card, which leaves nothing on top of the game.
        game.TapOnPhone("Send");
        Assert.Null(Device.Current.Screen.Top);
        Assert.Equal(["hv_share_start, [origin: settings]"], game.Reports("hv_share_start"));
    }

    /// <summary>
    /// Waits until the settings are fully shown, because the callers tap or press Escape right
    /// afterwards.
    /// </summary>
    private static void OpenSettings(PlayedGame game)
    {
        game.Events.OnShowSettings(game.Events);
        game.RunUntil(() => Settings.Visibility == VisibilityState.Shown);
    }

    private static SettingsEntryGO Row(string name) =>
        Game.Current.Scenes.FindAll<SettingsEntryGO>().First(row => row.Entry.Name == name);
}
