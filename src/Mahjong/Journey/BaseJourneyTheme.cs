using System.Text.Json.Serialization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>A run of levels that share their look and their tile pictures.</summary>
[JsonDerivedType(typeof(MonthlyJourneyTheme), "month")]
public class BaseJourneyTheme
{
    /// <summary>Saved games name a theme by this.</summary>
    public string journeyId = "";

    /// <summary>The layouts, in play order. Each is read when it is first asked for. One that cannot be read keeps its
    /// place, without any tiles.</summary>
    [JsonIgnore]
    public List<Lazy<Level>> levels
    {
        get => field ??= levelsInJourney.ConvertAll(map => new Lazy<Level>(() => LoadOrReport(map.levelID)));
        set;
    }

    /// <summary>What the player has reached, one entry a level. The data manager fills it.</summary>
    [JsonIgnore]
    public List<LevelProgressData> levelProgressDatas = [];

    /// <summary>The tile kinds that are dealt on each layout.</summary>
    public List<DatabaseLevelMap> levelsInJourney = [];

    /// <summary>The seeds of each level, in play order.</summary>
    public List<LevelSeedDistribution> levelSeeds = [];

    public string journeyNameLocalizationKey = "";
    public string journeyNameFallback = "";
    public ThemeAssets themeAssets = new();

    /// <summary>Where faces come from when a level deals more kinds than it names.</summary>
    public List<TileGroup> groups = [];

    public List<SpriteAtlas> atlases = [];

    /// <summary>The name as players read it.</summary>
    [JsonIgnore]
    public string journeyName => LocalizationController.Get(journeyNameLocalizationKey, journeyNameFallback)!;

    [JsonIgnore]
    public virtual string ThemeTitle => themeAssets.themeTitle;

    public virtual ThemeAssets GetThemeAssets() => themeAssets;

    public virtual string GetSetOfThemeDependingOnYear() => "";

    /// <summary>How many faces a level can deal at most: those of its tile groups that have a picture here.</summary>
    public int CountFaces(TileSettings settings)
    {
        var catalogue = TilesScriptablesDatabase.Get;
        var groups = settings.selectedTileScriptables!.Select(id => catalogue.AllTiles[id].tileGroup).Distinct();
        return catalogue.GetTilesGroup(groups)
            .Count(tile => atlases.Exists(atlas => atlas.pictures.ContainsKey(tile.sprite.Name)));
    }

    /// <summary>Finds what is forgotten most easily when a level is added.</summary>
    internal void Check()
    {
        if (levelsInJourney.Count == 0)
        {
            throw new InvalidDataException($"The theme \"{journeyId}\" has no levels in levelsInJourney");
        }
        if (levelSeeds.Count != levelsInJourney.Count)
        {
            throw new InvalidDataException(
                $"The theme \"{journeyId}\" has {levelsInJourney.Count} levels in levelsInJourney, but {levelSeeds.Count} "
                + "rows in levelSeeds. Each level needs a row there, at the same place");
        }
    }

    private static Level LoadOrReport(string levelID)
    {
        try
        {
            return Level.Load(levelID);
        }
        catch (Exception exception)
        {
            Crashlytics.LogException(new HandledException(exception, $"The level {levelID} cannot be read"));
            return new Level { levelID = levelID };
        }
    }

    /// <summary>The theme's own picture of the same name, if it has one.</summary>
    public Sprite GetSpriteFromAtlas(Sprite sprite) =>
        atlases.Select(atlas => atlas.GetSprite(sprite.Name)).FirstOrDefault(found => found is not null) ?? sprite;
}
