using Engine;

namespace Ostrel;

/// <summary>A button over the whole display that nobody sees.</summary>
internal static class InteractionBlocker
{
    /// <summary>In front of all that the app shows but the loading screen.</summary>
    private const int Order = LoadingScreen.Order - 1;

    public static SceneObject Build()
    {
        var canvas = new SceneObject("FullscreenAdInteractionBlocker").Add<Canvas>(canvas => canvas.Order = Order);
        canvas.Object.KeepAcrossScenes();
        canvas.Object.Add<Image>(image => image.Color = default);
        canvas.Object.Add<Button>();
        canvas.Object.Add<BlockerActivator>();
        canvas.Object.SetActive(false);
        return canvas.Object;
    }
}
