/*
 * These tests pin the rules that choose between the device's copy and the cloud's when both exist.
 * Payload builds a progress from a few counts, Copy wraps it as a cloud dictionary, and each
 * strategy's Resolve reports whether the remote copy is used. The last test checks the figures
 * that the analytics derive from such a copy.
 */
using Mahjong;
using Ostrel.CloudSave;

namespace MahjongTests;

public sealed class ResolutionTests : IDisposable
{
    private readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Levels are numbered from 1 and all but the last are complete unless isLastComplete is set.
    /// Payload(3, 0) gives two completed levels and an open third.
    /// </summary>
    private static CloudDataV4 Payload(int unlocked, int endless, bool isLastComplete = false)
    {
        var data = new CloudDataV4 { endlessDto = { levelsCompleted = endless } };
        data.mainGameDto.levelProgressData.AddRange(Enumerable.Range(1, unlocked).Select(number =>
            new LevelProgressDtoV1 { isUnlocked = true, isComplete = number < unlocked || isLastComplete }));
        return data;
    }

    private static CloudDataDictionary Copy(object? payload) => new() { ["CloudDataV4"] = payload };

    /// <summary>
    /// The unlocked and endless counts are added up: 9 + 1 against 10 + 0 is a tie and keeps the
    /// device's copy, while 9 + 2 makes 11 and wins.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 9, 1, false)]
    [InlineData(10, 0, 9, 2, true)]
    [InlineData(0, 0, 1, 0, true)]
    [InlineData(5, 5, 11, 0, true)]
    public void Only_a_higher_count_of_levels_in_both_modes_beats_the_device(
        int unlocked, int endless, int remoteUnlocked, int remoteEndless, bool isRemoteUsed)
    {
        var (local, remote) = (Copy(Payload(unlocked, endless)), Copy(Payload(remoteUnlocked, remoteEndless)));
        var kept = new HighestLevelWithEndlessResolution().Resolve(local, remote, out var used);
        Assert.Equal(isRemoteUsed, used);
        Assert.Same(isRemoteUsed ? remote : local, kept);
    }

    [Fact]
    public void A_copy_without_a_payload_loses_to_any_and_a_foreign_one_to_the_device()
    {
        var strategy = new HighestLevelWithEndlessResolution();
        // No payload and an obsolete one count alike: they lose to real progress, and between two
        // of them the device's copy stays.
        object?[] nothing = [null, new ObsoleteVersionable()];
        foreach (var payload in nothing)
        {
            strategy.Resolve(Copy(payload), Copy(Payload(1, 0)), out var isRemoteUsed);
            Assert.True(isRemoteUsed);
            strategy.Resolve(Copy(payload), Copy(payload), out isRemoteUsed);
            Assert.False(isRemoteUsed);
        }
        strategy.Resolve(Copy(Payload(1, 0)), Copy(new CloudDataV3()), out var isForeignUsed);
        Assert.False(isForeignUsed);
        Assert.Equal(
            "Unable to cast. Received types local: CloudDataV4\nremote: CloudDataV3 but tried to cast to CloudDataV4",
            Assert.Single(game.Errors).Text);
    }

    /// <summary>
    /// More unlocked levels win, and at equal counts a completed last level decides. Fewer levels
    /// lose even if the last one is complete.
    /// </summary>
    [Theory]
    [InlineData(5, false, 4, true, false)]
    [InlineData(5, false, 5, false, false)]
    [InlineData(5, false, 5, true, true)]
    [InlineData(5, true, 6, false, true)]
    public void The_other_rules_look_at_the_last_level_and_may_join_the_endless_records(
        int unlocked, bool isLastComplete, int remoteUnlocked, bool isRemoteComplete, bool isRemoteUsed)
    {
        var (local, remote) = (Payload(unlocked, 3, isLastComplete), Payload(remoteUnlocked, 8, isRemoteComplete));
        // The order matters: this strategy must leave the 3 endless levels alone, whereas the next
        // one writes the higher 8 into both payloads.
        new HighestLevelConflictResolution().Resolve(Copy(local), Copy(remote), out var used);
        Assert.Equal((isRemoteUsed, 3), (used, local.endlessDto.levelsCompleted));
        new HighestLevelAndMergeHighestEndlessResolution().Resolve(Copy(local), Copy(remote), out used);
        Assert.Equal((isRemoteUsed, 8, 8), (used, local.endlessDto.levelsCompleted, remote.endlessDto.levelsCompleted));
    }

    [Fact]
    public void The_first_sync_reports_how_many_levels_are_unlocked()
    {
        var retriever = new MahjongAnalyticsRetriever();
        Assert.Equal(
            [
                ("classic_levels_index", 25), ("endless_levels_index", 4), ("hints", 0), ("shuffles", 0), ("undos", 0),
            ],
            retriever.GetAnalyticsData(Copy(Payload(25, 4))).Cast<(string, int)>());
        // A copy without a payload yields zeros instead of failing.
        Assert.All(retriever.GetAnalyticsData(Copy(null)).Cast<(string, int Number)>(), pair => Assert.Equal(0, pair.Number));
    }
}
