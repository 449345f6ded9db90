using Engine;
using Kit;

namespace Ostrel;

/// <summary>A shade that keeps the player from the app, with a sign that something is on its way.</summary>
internal static class LoadingScreen
{
    public static SceneObject Build()
    {
        var canvas = ScreenLayer.Loading.AddLastingCanvas("OstrelLoadingScreen");
        canvas.AddShade(ScreenLayer.Loading);
        canvas.Rect.AddPart("spinner", Anchor.Center, 0, 0).Object.Add<ImageRotator>();
        canvas.Object.SetActive(false);
        return canvas.Object;
    }
}
