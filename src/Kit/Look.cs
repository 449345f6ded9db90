using Engine;

namespace Kit;

/// <summary>How everything looks: colours and drawn parts by their names.</summary>
public static class Look
{
    private const string FirstTheme = "garden";

    private static KitData Data => Game.Current.Assets.Get<KitData>();

    public static TileLook Tile => Data.tile;

    public static Color Color(string name) => Data.colours.TryGetValue(name, out var color)
        ? color
        : throw new ArgumentException($"The kit has no colour \"{name}\"");

    public static Part Part(string name) =>
        Find(name) ?? throw new ArgumentException($"The kit has no part \"{name}\"");

    public static Part? Find(string name) => Data.parts.GetValueOrDefault(name);

    public static Sprite Sprite(string name) => Part(name).Sprite;

    /// <summary>A theme by its name; "maple.evening" is the same one in the light of odd years. One that the kit does not
    /// have looks like the first one.</summary>
    public static ThemeLook Theme(string name)
    {
        if (!Data.themes.TryGetValue(name, out var theme))
        {
            theme = Data.themes[name] = Data.themes[FirstTheme];
            Game.Current.Log.Error($"The kit has no theme \"{name}\"; \"{FirstTheme}\" stands in for it");
        }
        return theme;
    }
}
