/*
 * Stores level progress without locked levels, built either from the live game data or from the
 * first version's full list.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The unlocked levels of the main journey, in play order.</summary>
[StoredName("Core.Data.Cloud.Dtos.DataDtoV2")]
public sealed class DataDtoV2
{
    public List<LevelProgressDtoV1> levelProgressData = [];

    public DataDtoV2()
    {
    }

    public DataDtoV2(Data data) => levelProgressData =
        [.. data.Levels.Where(level => level.isUnlocked).Select(level => new LevelProgressDtoV1(level))];

    /// <summary>
    /// FindAll makes a new list, but its entries are shared with the old record.
    /// </summary>
    public DataDtoV2(DataDtoV1 data) => levelProgressData = data.levelProgressData.FindAll(level => level.isUnlocked);
}
