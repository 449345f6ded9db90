/*
 * Builds the inactive full-screen button that outlives scene changes and that BlockerActivator
 * shows and hides.
 */
using Engine;
using Kit;

namespace Ostrel;

/// <summary>A button over the whole display that nobody sees.</summary>
internal static class InteractionBlocker
{
    public static SceneObject Build()
    {
        var canvas = new SceneObject("FullscreenAdInteractionBlocker").Add<Canvas>(
            canvas => canvas.Order = (int)ScreenLayer.InteractionBlocker);
        canvas.Object.KeepAcrossScenes();
        canvas.Object.Add<Image>(image => image.Color = default);
        canvas.Object.Add<Button>();
        // Comes after the image and button, because its OnCreated fetches both from this object.
        canvas.Object.Add<BlockerActivator>();
        canvas.Object.SetActive(false);
        return canvas.Object;
    }
}
