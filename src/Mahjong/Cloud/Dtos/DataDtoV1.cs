using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>All levels of a journey, locked ones included.</summary>
[StoredName("Core.Data.Cloud.Dtos.DataDtoV1")]
public sealed class DataDtoV1
{
    public List<string> themeIds = [];
    public List<int> noOfLevelsPerTheme = [];
    public List<LevelProgressDtoV1> levelProgressData = [];
}
