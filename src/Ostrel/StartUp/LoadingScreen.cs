using System.Numerics;
using Engine;
using Kit;

namespace Ostrel;

/// <summary>A shade that keeps the player from the app, with a sign that something is on its way.</summary>
internal static class LoadingScreen
{
    /// <summary>In front of all that the app shows.</summary>
    public const int Order = 2000;

    public static SceneObject Build()
    {
        var canvas = new SceneObject("OstrelLoadingScreen").Add<Canvas>(canvas =>
        {
            canvas.ReferenceSize = new Vector2(1080, 1920);
            canvas.Order = Order;
        });
        canvas.Object.KeepAcrossScenes();
        UiRect.Create("Shade", canvas.Object).Stretch().Object.Add<Image>(
            shade => shade.Color = Look.Color("night").WithAlpha(0.64f));
        canvas.Rect.AddPart("spinner", Anchor.Center, 0, 0).Object.Add<ImageRotator>();
        canvas.Object.SetActive(false);
        return canvas.Object;
    }
}
