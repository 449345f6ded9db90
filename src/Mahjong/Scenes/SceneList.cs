using Engine;

namespace Mahjong;

/// <summary>The scenes that can be started by name, each with all it needs.</summary>
public static class SceneList
{
    private static readonly Dictionary<string, Func<Scene>> Scenes = new()
    {
        ["game"] = () => new GameScene(),
    };

    public static IEnumerable<string> Names => Scenes.Keys;

    /// <summary>The scene of this name; the game itself without a name.</summary>
    public static Scene Create(string? name) => Scenes.TryGetValue(name ?? "game", out var create)
        ? create()
        : throw new ArgumentException($"There is no scene \"{name}\", only {string.Join(", ", Names)}");
}
