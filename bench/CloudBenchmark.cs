using Mahjong;
using Ostrel.CloudSave;
using Testing;

namespace Bench;

/// <summary>Saving all there is to reach, on the device and in the cloud.</summary>
public static class CloudBenchmark
{
    private const int Levels = 300;
    private const int Pushes = 100;
    private const int FramesAfterPush = 10;

    /// <summary>By then the code is compiled, as it ships.</summary>
    private const int WarmUps = 40;

    public static void Measure(Table table)
    {
        using var game = PlayedGame.AtLevel(Levels - 1);
        var core = CloudData.Instance;
        core.Initialize(
            new TakeLatestModifiedConflictResolutionStrategy(), new MahjongVersionableConverter(),
            new DataCacheSerializer(), retriever: null);
        game.Run(1);
        core.ConfirmDataUpdate();
        List<double> pushes = [], frames = [];
        for (var i = 0; i < Pushes; i++)
        {
            pushes.Add(Table.Time(() =>
            {
                var progress = game.Data.GetMainData();
                progress.OnBeforeSerialize();
                core.Set(core.LatestCloudDataVersionKey, new CloudDataV4 { mainGameDto = new DataDtoV2(progress) });
                core.Save();
            }));
            for (var frame = 0; frame < FramesAfterPush; frame++)
            {
                frames.Add(Table.Time(() => game.Frame()));
            }
        }
        table.Add($"Push {Levels} levels to the cloud", pushes.Skip(WarmUps), limit: 2);
        table.Add("A frame while they are on their way", frames.Skip(WarmUps * FramesAfterPush), limit: 4);
    }
}
