using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>A list of the studio's games. It ships with the app, or comes as a remote value.</summary>
public sealed class CrossPromoAssetDatabase
{
    /// <summary>The folder of the icons.</summary>
    public string? ResourcesPath;

    public List<GameEntry?>? Entries;

    /// <summary>The games with their icons, as far as these ship.</summary>
    public IReadOnlyList<GameEntry> FindEntries()
    {
        var entries = Entries.WithoutGaps();
        entries.ForEach(entry => entry.Icon = FindIcon(entry));
        return entries;
    }

    /// <summary>The names may come from outside: they reach nothing but shipped pictures.</summary>
    private Sprite? FindIcon(GameEntry entry)
    {
        if (string.IsNullOrEmpty(ResourcesPath) || string.IsNullOrEmpty(entry.IconName)
            || Path.IsPathRooted(ResourcesPath) || Path.IsPathRooted(entry.IconName)
            || $"{ResourcesPath}/{entry.IconName}".Split('/', '\\').Contains(".."))
        {
            throw new CrossPromoException($"{entry.Id} has no icon at \"{ResourcesPath}\", \"{entry.IconName}\"");
        }
        var path = $"{ResourcesPath}/{entry.IconName}.svg";
        if (Game.Current.Assets.Exists(path))
        {
            return new Sprite(entry.IconName, new VectorPicture(path));
        }
        Debug.LogWarning($"{path}, the icon of {entry.Id}, does not ship");
        return null;
    }
}

/// <summary>One of the studio's games. Anything may be missing.</summary>
public sealed class GameEntry
{
    /// <summary>By this phones, stores and remote values know the game.</summary>
    public string? Id;

    public string? IconName;

    [JsonIgnore]
    public Sprite? Icon;

    /// <summary>The game's number in the store of iOS.</summary>
    public string? TrackId;

    public string? AppName;

    /// <summary>A note of the studio's for developers.</summary>
    public string? AppAction;
}
