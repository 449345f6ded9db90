using System.Numerics;
using Engine;

namespace Kit;

/// <summary>What covers what, from the board up: the order of a canvas. A number that is written out is known elsewhere, or
/// leaves room for what an app puts between.</summary>
public enum ScreenLayer
{
    /// <summary>The scenery, behind the board.</summary>
    Backdrop = -1000,

    Huds = 0,
    Score,
    Highlight,
    DebugPanels,
    Consent,
    Panels,
    Windows,
    Help,
    Purchase,
    Chest,
    MessagePopup,
    Toasts,
    Title,

    Alert = 100,
    SafeAreaMarks = 999,
    TrackingQuestion = 1000,

    /// <summary>Keeps taps from the app while an advertisement opens; nobody sees it.</summary>
    InteractionBlocker = 1999,
    Loading = 2000,

    /// <summary>Within reach of a tester whatever the app does.</summary>
    DebugMenu = 3000,
    Profiler,
    AdTimers = 30_000,
    DebugConsole,
}

public static class ScreenLayerCanvas
{
    /// <summary>A canvas of this layer, for a screen that is drawn for the display's usual size. It outlives the
    /// scenes.</summary>
    public static Canvas AddLastingCanvas(this ScreenLayer layer, string name)
    {
        var canvas = new SceneObject(name).Add<Canvas>(canvas =>
        {
            canvas.ReferenceSize = new Vector2(1080, 1920);
            canvas.Order = (int)layer;
        });
        canvas.Object.KeepAcrossScenes();
        return canvas;
    }

    /// <summary>The colour with which a layer dims what it covers.</summary>
    public static Color Shade(this ScreenLayer layer) => Look.Color("night").WithAlpha(layer switch
    {
        // Behind the first question there is only the scenery.
        ScreenLayer.Consent => 0.42f,
        ScreenLayer.Purchase => 0.72f,
        ScreenLayer.Chest => 0.78f,
        _ => 0.66f,
    });

    /// <summary>Dims all that lies behind a canvas.</summary>
    public static void AddShade(this Canvas canvas, ScreenLayer layer) =>
        UiRect.Create("Shade", canvas.Object).Stretch().Object.Add<Image>(image => image.Color = layer.Shade());
}
