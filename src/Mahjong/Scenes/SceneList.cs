using Engine;
using Kit;

namespace Mahjong;

/// <summary>The scenes that can be started by name, each with all it needs: the title, the game, and what lists itself as
/// <see cref="ScreenScenes"/>.</summary>
public static class SceneList
{
    private static readonly Dictionary<string, Func<Scene>> Whole = new()
    {
        ["start"] = () => new StartScene(),
        ["terms"] = () => new ConsentScene("US"),
        ["terms-opt-in"] = () => new ConsentScene("BR"),
        ["game"] = () => new GameScene(),
        ["gallery"] = () => new GalleryScene(),
    };

    public static IEnumerable<string> Names => All.Select(scene => scene.Name).Order(StringComparer.Ordinal);

    private static IEnumerable<(string Name, Func<Scene> Create)> All =>
    [
        .. Whole.Select(scene => (scene.Key, scene.Value)),
        .. GalleryScene.PageNames.Select(page => ($"gallery-{page}", (Func<Scene>)(() => new GalleryScene(page)))),
        .. from type in typeof(ScreenScenes).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(ScreenScenes))
           from state in ((ScreenScenes)Activator.CreateInstance(type)!).States
           select (state.Name, (Func<Scene>)(() => new ScreenScene(state))),
    ];

    /// <summary>Lets a later room add a scene.</summary>
    public static void Add(string name, Func<Scene> create) => Whole.Add(name, create);

    /// <summary>The scene of this name; the game's first without a name.</summary>
    public static Scene Create(string? name) =>
        name is null ? new StartScene()
        : All.FirstOrDefault(scene => scene.Name == name).Create?.Invoke()
            ?? throw new ArgumentException($"There is no scene \"{name}\", only {string.Join(", ", Names)}");
}
