using Engine;

namespace Mahjong;

/// <summary>The themes of the classic progression in play order; the first three teach the game.</summary>
[AssetPath("journeys/classic.json")]
public class MainJourney : IAssetLoaded
{
    public List<BaseJourneyTheme> themes = [];

    /// <summary>The theme with this id, else the first one.</summary>
    public virtual BaseJourneyTheme GetCurrentTheme(string id) => FindTheme(id) ?? themes[0];

    /// <summary>The level as it is played, with the theme's tile kinds and seeds; none when it does not ship.</summary>
    public virtual Level? GetLevel(string journeyId, int index)
    {
        if (FindTheme(journeyId) is not { } theme || index < 0 || index >= theme.levelsInJourney.Count)
        {
            return null;
        }
        var layout = theme.levels[index].Value;
        var map = theme.levelsInJourney.First(entry => entry.levelID == layout.levelID);
        var level = Level.CreateLevelFromMap(layout, map);
        level.seedDistribution = theme.levelSeeds[index];
        return level;
    }

    public string GetThemeId(int index) => themes[index].journeyId;

    public virtual string GetFirstThemeID() => GetThemeId(0);

    public virtual string GetSecondThemeID() => GetThemeId(1);

    public virtual string GetThirdThemeId() => GetThemeId(2);

    void IAssetLoaded.OnLoaded()
    {
        if (themes.Count == 0)
        {
            throw new InvalidDataException("It has no themes");
        }
        themes.ForEach(theme => theme.Check());
    }

    protected BaseJourneyTheme? FindTheme(string id) => themes.Find(theme => theme.journeyId == id);
}
