using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>The theme of a calendar month. Some of its levels hold a chest.</summary>
public sealed class MonthlyJourneyTheme : BaseJourneyTheme
{
    /// <summary>1 to 12.</summary>
    public int monthNumber;

    /// <summary>The look of odd years.</summary>
    public ThemeAssets alternativeThemeAssets = new();

    public bool isPlayable;

    [JsonIgnore]
    public override string ThemeTitle => GetThemeAssets().themeTitle;

    public override ThemeAssets GetThemeAssets() =>
        int.IsEvenInteger(JourneyTimeManager.Get!.GetCurrentYearNumber()) ? themeAssets : alternativeThemeAssets;

    public override string GetSetOfThemeDependingOnYear() =>
        int.IsEvenInteger(Game.Current.Clock.GetLocalNow().Year) ? "_setA" : "_setB";

    /// <summary>The levels that hold a chest: evenly spread, and always the last one.</summary>
    public List<int> GetRewardsIndexes()
    {
        var levelCount = levelProgressDatas.Count;
        var chests = SettingsConfiguration.Get.journeyRewardsCount;
        if (chests >= levelCount)
        {
            return Enumerable.Range(0, levelCount).ToList();
        }
        var step = levelCount / Math.Max(1, chests);
        return Enumerable.Range(1, Math.Max(0, chests - 1))
            .Select(chest => chest * step - 1)
            .Append(levelCount - 1)
            .ToList();
    }

    public int GetLastLevelIndex() => levelProgressDatas.Count - 1;
}
