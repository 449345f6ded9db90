using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The scenery behind a screen: a gradient with pictures at the upper and lower edge.</summary>
public sealed record Backdrop(GradientImage Gradient, Image Top, Image Bottom)
{
    internal const float TopHeight = 640;
    internal const float BottomHeight = 620;

    /// <summary>Puts a backdrop behind the world, or below the other screens without a camera. The window carries it on
    /// beside the display.</summary>
    /// <param name="isInFront">Whether it lies in front of another one.</param>
    public static Backdrop Build(Camera? camera, bool isInFront = false)
    {
        var canvas = new SceneObject("Backdrop").Add<Canvas>(c =>
        {
            c.ReferenceSize = new Vector2(1080, 1920);
            c.Camera = camera;
            c.Order = (int)ScreenLayer.Backdrop + (isInFront ? 1 : 0);
            c.IsBackdrop = true;
            c.TakesInput = false;
        });
        return new Backdrop(
            UiRect.Create("Gradient", canvas.Object).Stretch().Object.Add<GradientImage>(),
            AddPicture(canvas.Rect, "Top", anchorY: 1, TopHeight),
            AddPicture(canvas.Rect, "Bottom", anchorY: 0, BottomHeight));
    }

    /// <summary>Shows a theme of the kit; "maple.evening" is maple in the light of odd years.</summary>
    public void Show(string theme)
    {
        var look = Look.Theme(theme);
        Gradient.Keys = look.gradient;
        ShowAtEdge(Top, look.TopPicture);
        ShowAtEdge(Bottom, look.BottomPicture);

        void ShowAtEdge(Image image, Sprite? picture)
        {
            image.Sprite = picture;
            // Without a sprite an image is a plain box.
            image.Color = look.tint.WithAlpha(picture is null ? 0 : 1);
        }
    }

    private static Image AddPicture(UiRect parent, string name, float anchorY, float height)
    {
        var rect = UiRect.Create(name, parent.Object);
        rect.AnchorMin = new Vector2(0, anchorY);
        rect.AnchorMax = new Vector2(1, anchorY);
        rect.Pivot = new Vector2(0.5f, anchorY);
        rect.SizeDelta = new Vector2(0, height);
        rect.AnchoredPosition = Vector2.Zero;
        return rect.Object.Add<Image>();
    }
}
