/*
 * Presses buttons and switches on the pages of the debug menu and checks what they change in the
 * progress, the stored preferences, the log and the clocks. Press opens a page and uses the
 * control beside a text, so the texts here must match those of the menu. The menu stays open
 * afterwards, and tests that go on to use the board or the level list close it first.
 */
using Engine;
using Mahjong;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace PlayTests;

/// <summary>What the game's own pages of the debug menu do to the game.</summary>
public class DebugPageTests
{
    /// <summary>
    /// Product id as it stands on the buy button of the VIP page.
    /// </summary>
    private const string Vip = "com.tessaro.mahjong.vip";

    [Fact]
    public void A_tester_skips_to_the_question_tiles_and_to_the_very_last_level()
    {
        using var game = new PlayedGame();
        game.WaitForLevel();
        Press(game, "Mahjong", "Complete all until Question Mark Tutorial");
        var main = game.Data.GetMainData();
        // Indexes start at 0: with levels 0 to 17 completed, the last unlocked one has index 18.
        // Its lesson must still be unlearnt, or the tutorial would not come.
        Assert.Equal((18, 18), (main.GetLastUnlockedLevel().globalLevelIndex, main.levelsCompleted));
        Assert.False(game.Data.GetTutorialData().HasLearnt(LessonTopic.Question));

        Press(game, "Mahjong", "Complete all levels except last one");
        var last = main.Levels.Last();
        Assert.Equal((last, false), (main.GetLastUnlockedLevel(), last.isComplete));
        DebugMenuSystem.Instance.CloseMenu();
        game.Open(last.LevelInformation);
        game.Manager.CompleteLevel();
        // The last level has no successor to unlock, but completing it must still count.
        Assert.Equal(main.Levels.Count(), main.levelsCompleted);
    }

    [Fact]
    public void What_the_device_has_stored_goes_only_after_a_question()
    {
        using var game = PlayedGame.AtLevel(1);
        game.Game.Preferences.SetInt("kept", 1);
        Press(game, "Main", "Clear Device Prefs");
        game.Run(0.5);
        ((PhoneDialog)Device.Current.Screen.Top!).ChooseNegative();
        game.Run(0.5);
        // Declining keeps the value. After consent the same key reads 0, which is what an absent
        // number gives.
        Assert.Equal(1, game.Game.Preferences.GetInt("kept"));
        Press(game, "Main", "Clear Device Prefs");
        game.Run(0.5);
        ((PhoneDialog)Device.Current.Screen.Top!).ChoosePositive();
        game.Run(0.5);
        Assert.Equal(0, game.Game.Preferences.GetInt("kept"));
    }

    [Fact]
    public void The_log_names_the_tile_under_the_pointer()
    {
        using var game = PlayedGame.AtLevel(20);
        Press(game, "Simulation", "Log names the tile under the pointer");
        DebugMenuSystem.Instance.CloseMenu();
        // Takes two tiles with different names, since with equal names the message about the first
        // would also pass for the second. ToArray settles the choice before the pointer moves.
        foreach (var tile in game.FreeTiles.DistinctBy(tile => tile.TileName).Take(2).ToArray())
        {
            game.Game.Input.PointerMove(0, TestGame.PointOf(tile));
            game.Frame(2);
            Assert.Equal(tile.TileName, game.Messages[^1].Text);
        }
    }

    [Fact]
    public void Every_level_can_be_opened_while_a_tester_says_so()
    {
        using var game = PlayedGame.AtLevel(1);
        // Saves the state to which the restart below returns, because nothing is saved once all
        // levels are unlocked.
        game.Data.Save();
        game.Events.OnOpenLevelsMenu(null, game.Manager, fromLoad: false);
        game.Run(1);
        // Levels 0 and 1 are open when the game stands at index 1.
        Assert.Equal(2, CountOpenLevels());
        Press(game, "Simulation", "Unlock all levels (nothing is saved while this is on)");
        // Counts the buttons present in the scene, not the levels of the game, hence a range.
        Assert.InRange(CountOpenLevels(), 10, 20);

        DebugMenuSystem.Instance.CloseMenu();
        // The buttons count from 1, so the one that says 9 opens index 8.
        game.Tap(game.Game.Scenes.FindAll<LevelButton>().First(button => button.levelIndexText.Text == "9"));
        game.Run(2);
        game.WaitForLevel();
        Assert.Equal(8, game.Data.GetCurrentLevelData().globalLevelIndex);
        game.Restart();
        game.WaitForLevel();
        Assert.Equal(1, game.Data.GetCurrentLevelData().globalLevelIndex);

        int CountOpenLevels() =>
            game.Game.Scenes.FindAll<LevelButton>().Count(button => button.buttonComponent.Interactable);
    }

    [Fact]
    public void The_phone_and_the_journey_go_over_to_another_date()
    {
        using var game = PlayedGame.AtLevel(1);
        var today = game.Game.Clock.GetUtcNow();
        Press(game, "Simulation", "Day ahead");
        Press(game, "Simulation", "Day ahead");
        Assert.Equal(today.AddDays(2).Date, game.Game.Clock.GetUtcNow().Date);
        // The shift is also written to the settings in the data folder, not just applied to the
        // running clock.
        Assert.Equal(2, PhoneSettings.Read(game.DataFolder).Clock.DaysAhead);

        Press(game, "Simulation", "1 month on");
        // The first step has no effect while the journey follows the phone. Once the journey shows
        // its own date, the second step moves it by one month, not two.
        Assert.Equal(today.Month, JourneyTimeManager.Get!.GetCurrentMonthNumber());
        Press(game, "Simulation", "Journey clock shows its own date");
        Press(game, "Simulation", "1 month on");
        Assert.Equal(today.Month + 1, JourneyTimeManager.Get!.GetCurrentMonthNumber());
    }

    [Fact]
    public void The_daily_bonus_comes_once_a_day_whatever_the_players_clock_says()
    {
        using var game = PlayedGame.AtLevel(1);
        // The VIP module and the online time both start late, and the instance can still be null.
        game.RunUntil(() => VipStatus.UnsafeInstance is { Status: ModuleStatus.Ready } && OnlineTime.Instance.IsAvailable);
        Press(game, "VIP", $"Buy {Vip}");
        game.TapOnPhone("Buy");
        game.RunUntil(() => VipStatus.Instance.IsNoAds);
        var hour = game.Game.Clock.GetLocalNow();
        // Sets the real time to 21:00 local time, whenever the test runs: at 15:00 it adds 9 - 3 =
        // 6 hours, at 23:00 it adds 1 - 3 = -2.
        game.Calendar.Now += hour.Date.AddDays(1) - hour.DateTime - TimeSpan.FromHours(3);
        Assert.Equal(50, Collect());
        Assert.Equal(0, Collect());
        // At 21:00 a clock that is five hours fast shows 02:00 of the next day, which must not
        // bring a second bonus.
        SetClock(ClockAccuracy.FiveHoursFast);
        Assert.Equal(0, Collect());
        SetClock(ClockAccuracy.FiveHoursSlow);
        // Now it is really 01:00 of the next day, while the slow clock still shows 20:00 of the
        // old one; the bonus is due all the same.
        game.Calendar.Now += TimeSpan.FromHours(4);
        Assert.Equal(50, Collect());

        // Returns the coins gained by one press, so 0 means that the bonus was refused.
        int Collect()
        {
            var inventory = Inventory.Instance!;
            var coins = inventory.GetCoins();
            Press(game, "VIP", "Collect Daily Bonus");
            return inventory.GetCoins() - coins;
        }

        void SetClock(ClockAccuracy accuracy)
        {
            DebugMenuSystem.Instance.OpenPage("Simulation");
            game.Run(0.3);
            // Finds the list by one of its options and uses the enum's number as the index, so the
            // options must stand in the order of the enum.
            game.Game.Scenes.FindAll<DropDown>().Find(list => list.Options.Contains($"{accuracy}"))!.Value = (int)accuracy;
            // Continues once all time services have an answer again, so that the bonus is not
            // judged without online time.
            game.RunUntil(() => OnlineTime.Instance.Services.All(service => service.IsAvailable));
            game.Frame();
        }
    }

    /// <summary>Uses the button or switch beside which this stands.</summary>
    private static void Press(PlayedGame game, string page, string text)
    {
        DebugMenuSystem.Instance.OpenPage(page);
        game.Run(0.3);
        game.Use(text);
    }
}
