/*
 * These tests check that a player's progress follows him through the saved games of his account.
 * StartDevice starts a game whose phone stores saved games in the shared account folder, so games
 * started one after another act as several devices of one player. Play creates a fixed progress,
 * PlayOnFirstDevice leaves it in the cloud, and AssertCameAlong checks for exactly that progress
 * on another device. Most tests wait for the preference OneTimeSync, which marks the first sync as
 * done, before they look at the data. Kills, restarts, reinstalls, failing services and damaged
 * records are put in between to see which copy wins.
 */
using Engine;
using Mahjong;
using Ostrel.CloudSave;
using Ostrel.DebugSystem;
using Phone;

namespace MahjongTests;

/// <summary>Two devices of one player, each a game with a data folder of its own.</summary>
public sealed class CloudSyncTests : IDisposable
{
    /// <summary>
    /// Tests wait for this log text to know that a save has reached the cloud, so it has to match
    /// the game's message letter for letter.
    /// </summary>
    private const string SavedLine = "[CloudData] Cloud data saved";

    /// <summary>
    /// The level that is open after the two wins of Play. The index counts from zero within its
    /// theme.
    /// </summary>
    private static readonly LevelInformation Third = new("theme-2", 0);

    private readonly TestFolder account = new();
    /// <summary>
    /// Shared by the games of a test, so a level replaced here is also replaced for a game that
    /// restarts.
    /// </summary>
    private readonly SmallJourneys journeys = new();

    /// <summary>
    /// The account's stored copy, read as raw bytes to prove that a game has not written to it.
    /// </summary>
    private string CloudFile => Path.Combine(account.Path, "saved-games.json");

    public void Dispose() => account.Dispose();

    /// <summary>
    /// The phone is looked up inside the callback because Device.Current belongs to the game being
    /// started. Tests pass a setUp that reads captured variables, so a variable changed before a
    /// restart changes how the phone behaves from that start on.
    /// </summary>
    private SmallGame StartDevice(Action<PhoneSettings>? setUp = null, DateTimeOffset? now = null) => new(
        journeys, now, prepare: () =>
        {
            var phone = Device.Current.Settings;
            phone.SavedGames.AccountFolder = account.Path;
            setUp?.Invoke(phone);
        });

    /// <summary>A player who has won two levels, with five more hints than he began with, without sound.</summary>
    private void PlayOnFirstDevice()
    {
        // The game is disposed at the end of the method, before a test starts the second device,
        // as both use static instances such as CloudData.Instance and Device.Current.
        using var game = StartDevice();
        Play(game);
    }

    private static void Play(SmallGame game)
    {
        // Saves can only be confirmed once the cloud is ready, and the loop below waits for such
        // confirmations.
        game.RunUntil(() => CloudData.Instance.Status == Status.Ready);
        game.Manager.sound.SaveValue(false);
        game.Data.GetPlayerData().OnEarnHint(5);
        game.Data.GetPlayerData().OnUnlockJourney();
        game.Data.GetTutorialData().OnCompleteStep(3);
        game.Data.GetJourneyRewardsData().OnClaimReward(0);
        for (var i = 0; i < 2; i++)
        {
            // Messages of earlier saves stay in the list, so the loop remembers their number and
            // waits for one more. Looking for just any saved message would let the second win pass
            // on the strength of the first.
            var saved = CountSaved();
            game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
            game.Data.PlayerScored(420);
            // The clock is set before SetLevelRuntimeTime takes the time over, and both come
            // before the win is recorded. This gives the best time of 75 that AssertCameAlong
            // expects.
            TimeManager.Get!.secondsPassed = 75;
            game.Data.SetLevelRuntimeTime();
            game.RecordWin();
            game.RunUntil(() => CountSaved() > saved);
        }

        int CountSaved() => game.Messages.Count(message => message.Text == SavedLine);
    }

    /// <summary>
    /// The expected numbers follow from Play: two wins with 420 points and 75 seconds, and a third
    /// level unlocked by the second win. The 9 hints are the 4 of a new player plus the 5 earned.
    /// Whoever changes Play has to change these numbers too.
    /// </summary>
    private static void AssertCameAlong(SmallGame game)
    {
        var levels = game.Data.GetMainData().Levels.ToArray();
        Assert.Equal([420, 420, 0, 0, 0, 0], levels.Select(level => level.userHighScore));
        Assert.Equal([true, true, true, false, false, false], levels.Select(level => level.isUnlocked));
        Assert.Equal([(2, 75), (2, 75)], levels.Take(2).Select(level => (level.stars, level.bestTime)));
        Assert.Equal(2, game.Data.GetMainData().levelsCompleted);
        Assert.True(game.Data.GetPlayerData().isJourneyUnlocked);
        Assert.True(game.Data.GetTutorialData().IsStepCompleted(3));
        Assert.Equal(9, game.Data.GetPlayerData().GetHintCount());
        Assert.False(game.Manager.sound.LoadValue());
    }

    /// <summary>
    /// The second device is killed once before it has taken over the cloud's progress and once
    /// after, and must end up with the same progress both times.
    /// </summary>
    [Fact]
    public void Another_device_goes_on_where_the_player_stopped_whenever_it_is_killed()
    {
        PlayOnFirstDevice();
        using var game = StartDevice();
        StopBeforeLevelOpens();
        game.KillAndRestart();
        StopBeforeLevelOpens();
        // The cloud is ready but its progress has not been applied, so the device still counts no
        // wins. The save that follows must not replace the two wins in the cloud with this empty
        // state, which AssertCameAlong shows further down.
        Assert.Equal(0, game.Data.GetMainData().levelsCompleted);
        game.Data.SaveToCloud();

        // Time runs again, so the level can open and the waiting progress can be applied.
        game.Game.Time.Scale = 1;
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        Assert.Equal("Loading saved level", LoadingNotificationSystem.Instance!.notificationText.Object.Get<Label>()!.Text);
        AssertCameAlong(game);
        Assert.False(PlayedGame.Find<JourneyHud>().lockJourneyObject.IsActive);
        // The second kill shows that the progress was stored on the device and did not only live
        // in memory.
        game.KillAndRestart();
        AssertCameAlong(game);
        game.WaitForLevel();
        Assert.Equal(Third, game.Level.LevelInformation);
        AssertCameAlong(game);

        void StopBeforeLevelOpens()
        {
            // With time standing still the cloud can become ready while the level does not open,
            // which holds the game at the moment between the two.
            game.Game.Time.Scale = 0;
            game.RunUntil(() => CloudData.Instance.Status == Status.Ready);
        }
    }

    /// <summary>
    /// The first device claims one of three chests in June 2026, so two are left on the last day of
    /// that month. July brings back all three, and so does June of the next year: the same month
    /// number alone is not enough.
    /// </summary>
    [Theory]
    [InlineData("2026-06-30", 2)]
    [InlineData("2026-07-01", 3)]
    [InlineData("2027-06-15", 3)]
    public void Chests_stay_empty_on_another_device_for_as_long_as_the_month_lasts(string date, int left)
    {
        PlayOnFirstDevice();
        // Noon keeps the date well away from midnight, where the month could change.
        using var game = StartDevice(now: TestCalendar.At($"{date} 12:00"));
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        AssertCameAlong(game);
        Assert.Equal(left, game.Data.GetJourneyRewardsData().remainingRewards.Count);
    }

    /// <summary>What was used of it stays used.</summary>
    [Theory]
    [InlineData(false, false, 4)]
    [InlineData(true, false, 9)]
    [InlineData(false, true, 4)]
    public void What_was_bought_while_the_cloud_was_out_of_reach_stays_the_players(
        bool hasPlayedElsewhere, bool hasCloudAnsweredBefore, int others)
    {
        const int used = 12;
        if (hasPlayedElsewhere)
        {
            PlayOnFirstDevice();
        }
        // The callback captures the variable and not its value, so the assignments below decide
        // whether the sign-in succeeds at the next start.
        var signIn = SavedGamesOutcome.Success;
        using var game = StartDevice(phone => phone.SavedGames.SignIn.Outcome = signIn);
        if (hasCloudAnsweredBefore)
        {
            WaitForCloud();
        }
        signIn = SavedGamesOutcome.Failure;
        game.Restart();
        game.Data.GetPlayerData().OnPowerUpsBought([new(RewardType.Hint, 30)]);
        for (var i = 0; i < used; i++)
        {
            game.Data.GetPlayerData().Use(RewardType.Hint);
        }
        // The purchase and its use are written to the device before the kill, since the cloud
        // cannot be reached to keep them.
        game.Data.Save();
        signIn = SavedGamesOutcome.Success;
        game.KillAndRestart();
        game.RunUntil(() => game.Messages.Any(message => message.Text == SavedLine));
        Assert.Equal(others + 30 - used, game.Data.GetPlayerData().GetHintCount());

        // After a reinstall the count has to come from the cloud, which proves that the merged
        // number was uploaded and the purchase is not added a second time.
        game.Reinstall();
        WaitForCloud();
        Assert.Equal(others + 30 - used, game.Data.GetPlayerData().GetHintCount());

        void WaitForCloud() => game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
    }

    [Fact]
    public void Who_has_only_bought_something_finds_it_on_every_device_as_often_as_he_has_not_used_it()
    {
        // The first device has to be gone before the second starts, hence the block. The player
        // wins no level here, so the purchase alone must be reason enough to take over the cloud's
        // copy.
        using (var first = StartDevice())
        {
            first.RunUntil(() => CloudData.Instance.Status == Status.Ready);
            first.Data.GetPlayerData().OnPowerUpsBought([new(RewardType.Hint, 30)]);
            first.RunUntil(() => first.Messages.Any(message => message.Text == SavedLine));
        }
        using var game = StartDevice();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        // 4 hints to begin with plus the 30 bought. After one is used, 33 must come back from the
        // cloud.
        Assert.Equal(34, game.Data.GetPlayerData().GetHintCount());

        game.Data.GetPlayerData().Use(RewardType.Hint);
        game.Data.SaveToCloud();
        game.RunUntil(() => game.Messages.Any(message => message.Text == SavedLine));
        game.Reinstall();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        Assert.Equal(33, game.Data.GetPlayerData().GetHintCount());
    }

    /// <summary>
    /// The arguments are the keys of the preferences that get damaged. Where data_byte_cloud, the
    /// device's own record of the cloud data, is among them, the account's copy is left to restore
    /// the other record from.
    /// </summary>
    [Theory]
    [InlineData("player-data")]
    [InlineData("game-data", "player-data", "tutorial-data")]
    [InlineData("player-data", "data_byte_cloud")]
    [InlineData("game-data", "data_byte_cloud")]
    public void Damaged_records_come_back_from_the_best_copy_that_is_left(params string[] damaged)
    {
        using var game = StartDevice();
        Play(game);
        foreach (var record in damaged)
        {
            game.Game.Preferences.SetText(record, "{");
        }
        game.Game.Preferences.Flush();
        // The disk is copied before the running game is stopped, so nothing it writes while ending
        // can replace the damaged records in the copy.
        game.RestartOn(game.CopyDisk());
        // Each damaged record is reported once.
        Assert.Equal(damaged.Length, game.Errors.Count);
        // This start ends before the cloud has answered.
        game.KillAndRestart();
        // A save at this point must not push the incomplete state over the good copy in the cloud.
        game.Data.SaveToCloud();
        game.RunUntil(() => game.Data.GetPlayerData().GetHintCount() == 9 && game.Data.GetMainData().levelsCompleted == 2);
        game.WaitForLevel();
        AssertCameAlong(game);

        // A further win has to reach the cloud as well: after the reinstall three levels are
        // completed, not two, so saving works again after the repair.
        game.RecordWin();
        game.RunUntil(() => game.Messages.Any(message => message.Text == SavedLine));
        game.Reinstall();
        game.RunUntil(() => game.Data.GetPlayerData().GetHintCount() == 9 && game.Data.GetMainData().levelsCompleted == 3);
    }

    [Fact]
    public void Damaged_records_also_come_back_after_a_start_that_fails_on_the_games_own_data()
    {
        using var game = StartDevice();
        Play(game);
        game.Game.Preferences.SetText("player-data", "{");
        game.Game.Preferences.Flush();

        var levels = journeys.Main.themes[0].levels;
        var sound = levels[1];
        // The level throws as soon as its value is asked for, which makes the start fail after a
        // damaged record has been met.
        levels[1] = new Lazy<Level>(() => throw new AssetException("The level cannot be read"));
        game.RestartOn(game.CopyDisk());
        // One error for the damaged record and one for the unreadable level.
        Assert.Equal(2, game.Errors.Count);
        // The list is shared with the restarted game, so the level has to be put back before the
        // next start. That start must still be able to restore the player's data although the
        // failed one has already seen the damage.
        levels[1] = sound;
        game.Restart();
        AssertCameAlong(game);
    }

    [Fact]
    public void In_the_monthly_journey_the_player_stays_there()
    {
        PlayOnFirstDevice();
        using var game = StartDevice();
        // The mode is changed before the sync has finished, so the cloud's progress arrives while
        // the monthly journey is chosen. The main progress must be taken over without moving the
        // player to the main journey.
        game.Data.ChangeGameMode(inJourney: true);
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        game.WaitForLevel();
        Assert.Equal(new("month-6", 0), game.Level.LevelInformation);
        AssertCameAlong(game);
    }

    /// <summary>
    /// This test plays with the shipped scene instead of the small journeys. Completing each level
    /// leaves no main level to go on with, so the second device has to open an endless one.
    /// </summary>
    [Fact]
    public void Whoever_has_won_all_levels_goes_on_with_the_endless_ones()
    {
        using (var first = StartShippedGame())
        {
            foreach (var level in first.Data.GetMainData().Levels)
            {
                level.UnlockLevel();
                first.Data.OnCompleteLevel(level);
            }
            first.RunUntil(() => CloudData.Instance.Status == Status.Ready);
            first.Data.SaveToCloud();
            first.RunUntil(() => first.Messages.Any(message => message.Text == SavedLine));
        }
        using var game = StartShippedGame();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        // The synced progress is now read from the device at the start, and the choice of level
        // depends on it.
        game.KillAndRestart();
        game.WaitForLevel();
        Assert.True(game.Data.endlessMode.isPlayingEndless);
        Assert.InRange(game.Data.GetCurrentLevelData().globalLevelIndex, 100, 299);

        // The account folder is set in the scene callback, the way StartDevice does it in prepare,
        // so both games share one cloud copy.
        PlayedGame StartShippedGame() => new(scene: () =>
        {
            Device.Current.Settings.SavedGames.AccountFolder = account.Path;
            return new GameScene();
        });
    }

    /// <summary>
    /// The four cases are no network, a refused sign-in, a read that never answers and a copy that
    /// cannot be read.
    /// </summary>
    [Theory]
    [InlineData("offline")]
    [InlineData("refused")]
    [InlineData("silent")]
    [InlineData("damaged")]
    public void Out_of_reach_the_clouds_progress_stays_as_it_is_and_the_game_plays_on(string trouble)
    {
        PlayOnFirstDevice();
        // The bytes are kept to compare the whole file later, as even a rewrite with less progress
        // would otherwise go unnoticed.
        var cloud = File.ReadAllBytes(CloudFile);
        var isInTrouble = true;
        using var game = StartDevice(phone =>
        {
            if (isInTrouble)
            {
                phone.Network.IsOnline = trouble != "offline";
                phone.SavedGames.SignIn.Outcome =
                    trouble == "refused" ? SavedGamesOutcome.Failure : SavedGamesOutcome.Success;
                phone.SavedGames.Read.Outcome =
                    trouble == "silent" ? SavedGamesOutcome.Never : SavedGamesOutcome.Success;
                phone.SavedGames.Content = trouble == "damaged" ? SavedGameContent.Damaged : SavedGameContent.Stored;
            }
        });
        game.WaitForLevel();
        game.RecordWin();
        // The game goes through several rests before the file is compared, so that a late write
        // would show.
        for (var i = 0; i < 5; i++)
        {
            game.Rest();
        }
        Assert.Equal(1, game.Data.GetMainData().levelsCompleted);
        Assert.Equal(cloud, File.ReadAllBytes(CloudFile));
        // Only damaged content is an error to report. The other three cases must not log one under
        // this prefix.
        Assert.Equal(trouble == "damaged", game.Errors.Any(error => error.Text.StartsWith("[GoogleSaveGames]")));

        isInTrouble = false;
        game.Restart();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        // The device has one win and two unlocked levels, the cloud has two wins and three
        // unlocked levels, so the cloud's copy replaces the local one.
        AssertCameAlong(game);
    }

    [Fact]
    public void Progress_that_arrives_when_a_level_has_ended_waits_for_the_next_one()
    {
        PlayOnFirstDevice();
        // The read is held back so that the cloud's answer cannot arrive before the level is being
        // played.
        using var game = StartDevice(phone => phone.SavedGames.Read.Outcome = SavedGamesOutcome.Never);
        ScreenScene.EndTutorial();
        // Three equal tiles make up the whole level, so tapping them ends it.
        game.Lay("HHH");
        game.WaitForLevel();
        game.Run(0.5);
        var updates = 0;
        // The handler is added before the read is allowed to succeed, so no update can be missed.
        game.Events.OnUpdateDataRequiredFromCloud += () => updates++;
        Device.Current.Settings.SavedGames.Read.Outcome = SavedGamesOutcome.Success;

        game.Tap("HHH");
        game.RunUntil(() => PlayedGame.Find<ResultsPanel>().isPanelOpen);
        // The cloud data has arrived, with entries for the two won levels and the unlocked third.
        // Together with the zero below this shows that it is being held back, not merely late.
        Assert.Equal(3, CloudData.Instance.Get<CloudDataV4>("CloudDataV4")!.mainGameDto.levelProgressData.Count);
        Assert.Equal(0, updates);

        game.Manager.OpenLevel(game.Data.GetNextLevel().LevelInformation, comingFromPrevious: true);
        // Opening the next level releases the waiting progress, and the event fires for it.
        game.RunUntil(() => updates == 1);
        AssertCameAlong(game);
    }

    [Fact]
    public void Progress_that_no_game_can_have_reached_leaves_the_player_with_one_that_he_can_play()
    {
        // Nine completed levels where the journey has six, negative and extreme numbers, repeated
        // and unknown ids and a theme source that does not exist. The game has to start, win and
        // restart with all of it.
        var odd = new CloudDataV4
        {
            mainGameDto = { levelProgressData = [.. Enumerable.Range(0, 9).Select(_ => new LevelProgressDtoV1
            {
                isUnlocked = true, isComplete = true, userHighScore = -7, stars = 99, bestTime = int.MinValue,
            })] },
            playerDto = { undos = -3, hints = int.MaxValue, shuffles = int.MinValue },
            tutorialDto = { stepsCompleted = [-1, 999, 999] },
            journeyRewardsDto = { remainingAds = [-1, 42], remainingRewards = [7, 7] },
            endlessDto = { mainJourneyIdToUseThemeFrom = "nowhere", levelsCompleted = -2 },
        };
        using (var first = StartDevice())
        {
            first.RunUntil(() => CloudData.Instance.Status == Status.Ready);
            // The payload is put directly into the cloud data, past the game's own records, which
            // could not produce such values.
            CloudData.Instance.Set("CloudDataV4", odd);
            CloudData.Instance.Save();
            first.RunUntil(() => first.Messages.Any(message => message.Text == SavedLine));
        }
        using var game = StartDevice();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        game.WaitForLevel();
        game.RecordWin();
        game.Restart();
        game.WaitForLevel();
        var player = game.Data.GetPlayerData();
        // The stored counts of -3 and int.MinValue are both read as zero.
        Assert.Equal((0, 0), (player.GetUndoCount(), player.GetShuffleCount()));
    }

    /// <summary>Each press deletes the cloud's copy and saves another one, and neither may overtake the other.</summary>
    [Theory]
    [InlineData(1, "CloudDataV1")]
    [InlineData(3, "CloudDataV3")]
    public void What_a_tester_brings_back_from_an_earlier_version_reaches_another_device(int version, string name)
    {
        using (var first = StartDevice())
        {
            first.RunUntil(() => CloudData.Instance.Status == Status.Ready);
            DebugMenuSystem.Instance.OpenPage("CloudData");
            first.Use($"Replace with V{version}");
            // One second for the deletion and the save to finish in their order before the device
            // is disposed.
            first.Run(1);
        }
        using var game = StartDevice();
        game.RunUntil(() => game.Game.Preferences.Has("OneTimeSync"));
        // The converter remembers the class it converted from, which proves that the old form
        // itself travelled through the cloud.
        Assert.Equal(name, VersionableConverter.ConvertedFrom?.Name);
        Assert.All(game.Data.GetMainData().Levels, level => Assert.True(level.isUnlocked));
    }
}
