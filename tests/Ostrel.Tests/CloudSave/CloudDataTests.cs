/*
 * Brings a device's progress and the cloud's together through CloudData, with SmallDevice as the
 * device and one account folder as the cloud. Reach plays on a device that is then disposed, so
 * its progress lives on in the account and, if the test gave one, in a data folder. On the first
 * meeting HighestLevel picks the further copy; if that is the cloud's, the game is told and has to
 * confirm before the device counts as synced. Saving and syncing happen while the game runs, hence
 * a Run before the checks.
 */
using Ostrel.CloudSave;
using Phone;

namespace OstrelTests.CloudSave;

/// <summary>How the copies on the player's devices and in the cloud come together.</summary>
public sealed class CloudDataTests : IDisposable
{
    private readonly TestFolder account = new();

    /// <summary>
    /// Each action spoils one step of the phone's service, and the status is what the core shows
    /// after 75 seconds of it. A silent sign-in or a refused opening or reading leaves it at
    /// Initializing; the others end in Warning.
    /// </summary>
    public static TheoryData<string, Action<PhoneSettings>, Status> Troubles => new()
    {
        { "no network", phone => phone.Network.IsOnline = false, Status.Warning },
        { "refused sign-in", phone => phone.SavedGames.SignIn.Outcome = SavedGamesOutcome.Failure, Status.Warning },
        { "broken sign-in", phone => phone.SavedGames.SignIn.Outcome = SavedGamesOutcome.Throws, Status.Warning },
        { "silent sign-in", phone => phone.SavedGames.SignIn.Outcome = SavedGamesOutcome.Never, Status.Initializing },
        { "no opening", phone => phone.SavedGames.Open.Outcome = SavedGamesOutcome.Failure, Status.Initializing },
        { "no reading", phone => phone.SavedGames.Read.Outcome = SavedGamesOutcome.Failure, Status.Initializing },
        { "broken reading", phone => phone.SavedGames.Read.Outcome = SavedGamesOutcome.Throws, Status.Warning },
        { "damaged copy", phone => phone.SavedGames.Content = SavedGameContent.Damaged, Status.Warning },
    };

    public void Dispose() => account.Dispose();

    [Fact]
    public void Better_progress_in_the_cloud_stays_there_until_the_game_has_taken_it_over()
    {
        ReachOnAnotherDevice(level: 5);
        using var device = new SmallDevice(account.Path);
        device.Play(2);
        device.Game.Run(1);
        // The core already hands out the cloud's 5 instead of the 2 just played, but without a
        // confirmation the device is not synced.
        Assert.Equal((1, 5, false), (device.Updates, device.Level, device.IsSynced));

        // The game saves its old records once more and is killed.
        device.Play(3);
        device.Game.Run(1);
        device.Game.KillAndRestart();
        device.Game.Run(1);
        Assert.Equal((2, 5, false), (device.Updates, device.Level, device.IsSynced));
        Assert.Empty(device.Report.Sent);

        // The game does not run between confirming and being killed, so the call itself has to
        // make the confirmation last. After that the game is not told again, and the level taken
        // over is reported once.
        SmallDevice.Core.ConfirmDataUpdate();
        device.Game.KillAndRestart();
        device.Game.Run(1);
        Assert.Equal((2, 5, true), (device.Updates, device.Level, device.IsSynced));
        Assert.Equal([5], device.Report.Sent);
        Assert.Equal(Status.Ready, SmallDevice.Core.Status);
    }

    [Theory]
    [MemberData(nameof(Troubles))]
    public void A_cloud_that_cannot_be_read_is_left_alone_and_asked_again(
        string trouble, Action<PhoneSettings> play, Status status)
    {
        ReachOnAnotherDevice(level: 5);
        var isInTrouble = true;
        // The lambda reads isInTrouble at each start, so clearing the flag later heals the phone
        // with the next restart.
        using var device = new SmallDevice(account.Path, phone => { if (isInTrouble) { play(phone); } });
        var cloud = File.ReadAllText(device.CloudFile);
        device.Play(7);
        device.Game.Run(15);
        device.Play(8);
        device.Game.Run(60);

        Assert.Equal((8, false, status), (device.Level, device.IsSynced, SmallDevice.Core.Status));
        Assert.Equal(cloud, File.ReadAllText(device.CloudFile));
        // Of these troubles only the damaged copy reaches the game's exception event.
        Assert.Equal(trouble == "damaged copy", device.Reported.Count > 0);
        _ = device.Game.Errors;

        isInTrouble = false;
        device.Game.Restart();
        device.Game.Run(1);
        // The device's 8 beats the cloud's 5, so here the sync completes without a confirmation.
        Assert.Equal((8, true), (device.Level, device.IsSynced));
    }

    [Fact]
    public void The_first_answer_that_comes_online_brings_the_copies_together()
    {
        ReachOnAnotherDevice(level: 5);
        using var device = new SmallDevice(account.Path);
        var phone = Device.Current.Settings;
        // The network goes away once the reading has been asked for, so nothing that happens in
        // the next twenty seconds may count as the cloud's answer.
        device.Game.RunUntil(() => Device.Current.Calls.Named("Read").Count == 1);
        phone.Network.IsOnline = false;
        device.Game.Run(20);
        Assert.Equal((0, Status.Initializing), (device.Updates, SmallDevice.Core.Status));

        phone.Network.IsOnline = true;
        device.Play(2);
        device.Game.Run(1);
        Assert.Equal((1, 5), (device.Updates, device.Level));
    }

    [Fact]
    public void After_the_first_time_whoever_is_behind_saves_on_the_device_alone()
    {
        using var folder = new TestFolder();
        // The order matters: this folder syncs at level 1 before another device lifts the cloud to
        // 5, which leaves it synced but behind.
        Reach(level: 1, folder.Path);
        ReachOnAnotherDevice(level: 5);
        using var device = new SmallDevice(account.Path, dataFolder: folder.Path);
        var cloud = File.ReadAllText(device.CloudFile);
        device.Play(4);
        device.Game.Run(1);
        Assert.Equal((0, 4), (device.Updates, device.Level));
        Assert.Equal(cloud, File.ReadAllText(device.CloudFile));

        // Level 4 stayed on the device, but 5 against 5 is a tie, which goes to the device, so the
        // cloud is written.
        device.Play(5);
        device.Game.Run(1);
        Assert.NotEqual(cloud, File.ReadAllText(device.CloudFile));
        Assert.Empty(device.Report.Sent);
    }

    private void ReachOnAnotherDevice(int level) => Reach(level, dataFolder: null);

    /// <summary>Plays on a device, whose progress reaches the cloud.</summary>
    private void Reach(int level, string? dataFolder)
    {
        using var device = new SmallDevice(account.Path, dataFolder: dataFolder);
        device.Game.Run(1);
        // An account that already holds progress asks for this confirmation, as when level 5
        // follows level 1; without it the device would not become synced.
        SmallDevice.Core.ConfirmDataUpdate();
        device.Play(level);
        device.Game.Run(1);
        Assert.True(device.IsSynced);
    }
}
