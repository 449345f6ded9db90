using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>Reports how far the player was when the two copies of his progress first met.</summary>
public sealed class MahjongAnalyticsRetriever : IAnalyticsHandler
{
    private const string classicLevelsId = "classic_levels_index";
    private const string endlessLevelsId = "endless_levels_index";
    private const string hintsId = "hints";
    private const string shufflesId = "shuffles";
    private const string undosId = "undos";

    public Action<object[]>? AnalyticsSendingMethod { get; set; } =
        pairs => Analytics.SendFirstTimeCloudSync([.. pairs.Cast<(string, int)>()]);

    /// <summary>Names with their numbers; zeros when there is no progress.</summary>
    public object[] GetAnalyticsData(CloudDataDictionary dictionary)
    {
        dictionary.DoesKeyExistAndHasValidData(CloudData.Instance.LatestCloudDataVersionKey, out var payload);
        var data = payload as CloudDataV4 ?? new CloudDataV4();
        return
        [
            // Its name says index, but reports have always counted the unlocked levels.
            (classicLevelsId, data.mainGameDto.levelProgressData.Count),
            (endlessLevelsId, data.endlessDto.levelsCompleted),
            (hintsId, data.playerDto.hints),
            (shufflesId, data.playerDto.shuffles),
            (undosId, data.playerDto.undos),
        ];
    }
}
