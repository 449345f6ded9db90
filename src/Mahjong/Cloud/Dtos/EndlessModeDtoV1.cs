/*
 * Snapshots endless mode by copying two plain values; the empty constructor stands for no endless
 * progress and no chosen theme.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.EndlessModeDtoV1")]
public sealed class EndlessModeDtoV1
{
    public string mainJourneyIdToUseThemeFrom = "";
    public int levelsCompleted;

    public EndlessModeDtoV1()
    {
    }

    public EndlessModeDtoV1(EndlessModeData endless) =>
        (mainJourneyIdToUseThemeFrom, levelsCompleted) = (endless.mainJourneyIdToUseThemeFrom, endless.levelsCompleted);
}
