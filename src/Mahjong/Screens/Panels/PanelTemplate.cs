using System.Numerics;
using Engine;

namespace Mahjong;

public static class PanelTemplate
{
    /// <summary>Builds a closed panel on a canvas of its own.</summary>
    /// <param name="name">What the log calls it.</param>
    /// <param name="order">One of <see cref="ScreenOrder"/>.</param>
    /// <param name="fill">Sets the panel up and fills its container, which has the size of the display.</param>
    public static T Build<T>(string name, int order, Action<T> fill) where T : PanelWithBackground, new()
    {
        var canvas = new SceneObject(name).Add<Canvas>(c =>
        {
            c.ReferenceSize = new Vector2(1080, 1920);
            c.Order = order;
        });
        var root = UiRect.Create("Panel", canvas.Object).Stretch().Object;
        root.Add<CanvasGroup>();
        var background = UiRect.Create("Background", root).Stretch().Object.Add<GradientImage>();
        var container = UiRect.Create("Container", root).Stretch().Object;
        return root.Add<T>(panel =>
        {
            panel.startDisabled = true;
            panel.background = background;
            panel.container = container;
            fill(panel);
        });
    }
}
