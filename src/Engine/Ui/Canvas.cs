using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws the graphics below its object. The topmost canvas fills the display: straight on it, measured in its pixels,
/// or in the units of a camera, among the things that the camera shows. Changing from one to the other moves nothing on
/// the display. A canvas that is switched off is neither drawn nor hit, while its objects stay active.
/// </summary>
public sealed class Canvas : Drawable
{
    private Camera? camera;
    private Vector2? referenceSize;
    private float match;
    private float scaleFactor = 1;

    /// <summary>The camera in whose units the canvas lies, at its own sorting layer and order. Without one it lies
    /// straight on the display, in front of all cameras, and only the order counts.</summary>
    public Camera? Camera
    {
        get => camera.IsAlive() ? camera : null;
        set
        {
            camera = value;
            Fit();
        }
    }

    /// <summary>The display size for which the screen was made; the canvas scales everything from it. Without one, a
    /// unit is a pixel.</summary>
    public Vector2? ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Fit();
        }
    }

    /// <summary>Whether the reference's width (0) or height (1) fits the display exactly, or a blend of both.</summary>
    public float Match
    {
        get => match;
        set
        {
            match = value;
            Fit();
        }
    }

    /// <summary>For a canvas below another: takes a place of its own in the drawing order instead of its
    /// object's.</summary>
    public bool OverridesSorting { get; set; }

    /// <summary>Whether pointers reach what is on it; else they go through to what is behind.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Whether the window carries this screen on beside the display.</summary>
    public bool IsBackdrop { get; set; }

    public UiRect Rect => Object.Rect!;

    /// <summary>Display pixels per unit of the canvas.</summary>
    public float ScaleFactor => Root.scaleFactor;

    /// <summary>The canvas above all others here: the one that fills the display.</summary>
    public Canvas Root => Above?.Root ?? this;

    internal override SortingLayer LayerInUse
    {
        get
        {
            var root = Root;
            return root.Camera is not null ? SortingLayer
                : root.SortingLayer == SortingLayer.Phone ? SortingLayer.Phone
                : SortingLayer.Overlay;
        }
    }

    /// <summary>Turns the units of the world in which the canvas lies into display pixels.</summary>
    internal Matrix3x2 WorldToDisplay => Root.Camera?.ToDisplay ?? Matrix3x2.Identity;

    /// <summary>Whether the canvas is drawn by itself, not as a piece of the one above.</summary>
    protected internal override bool IsVisible
    {
        get
        {
            var above = Above;
            if (above is not null && !OverridesSorting)
            {
                return false;
            }
            for (; above is not null; above = above.Above)
            {
                if (!above.Enabled)
                {
                    return false;
                }
            }
            return true;
        }
    }

    private Canvas? Above => Object.Parent?.GetFromParents<Canvas>();

    protected internal override void Draw(DrawList list)
    {
        list.IsBackdrop = IsBackdrop;
        Draw(Object, list, WorldToDisplay, Above is null ? 1 : GetAlphaAbove(), isTop: true);
        list.IsBackdrop = false;
    }

    /// <summary>The frontmost thing on this canvas that a pointer at this point of the display hits.</summary>
    internal SceneObject? FindUnder(Vector2 point)
    {
        if (!IsVisible)
        {
            return null;
        }
        for (var at = Object.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { Enabled: true, BlocksHits: false }
                || at.Get<Canvas>() is { TakesInput: false })
            {
                return null;
            }
        }
        return FindUnder(Object, point, WorldToDisplay, isTop: true);
    }

    /// <summary>Fits the topmost canvas to the display or to its camera's view.</summary>
    internal void Fit()
    {
        if (Object is null || Above is not null)
        {
            return;
        }
        var display = Game.Display.Size;
        scaleFactor = 1;
        if (referenceSize is { } reference)
        {
            // Blending the logarithms lets half a match treat twice as wide and half as wide alike.
            var fits = display / reference;
            scaleFactor = MathF.Pow(fits.X, 1 - match) * MathF.Pow(fits.Y, match);
        }
        var view = Camera;
        var center = view?.Object.Position ?? new Vector3(display / 2, 0);
        Object.LocalScale = new Vector3(scaleFactor / (view?.PixelsPerUnit ?? 1));
        Rect.Pivot = new Vector2(0.5f);
        Rect.Place(new Vector2(0.5f), display / scaleFactor, new Vector2(center.X, center.Y));
    }

    internal override void OnAdded()
    {
        Object.EnsureRect();
        Game.Layout.Add(this);
        Fit();
    }

    private static void Draw(SceneObject at, DrawList list, in Matrix3x2 worldToDisplay, float alpha, bool isTop)
    {
        var components = CollectionsMarshal.AsSpan(at.ComponentList);
        var isViewport = false;
        foreach (var component in components)
        {
            switch (component)
            {
                case Canvas canvas when !isTop && (canvas.OverridesSorting || !canvas.Enabled):
                    return;
                case CanvasGroup { Enabled: true } group:
                    alpha *= group.Alpha;
                    break;
                case Viewport { Enabled: true }:
                    isViewport = true;
                    break;
            }
        }
        if (alpha <= 0)
        {
            return;
        }
        foreach (var component in components)
        {
            if (component is Graphic { IsRunning: true } graphic)
            {
                Draw(graphic, list, SpriteDrawer.Flatten(at.LocalToWorld) * worldToDisplay, alpha);
            }
        }
        if (isViewport)
        {
            list.PushClip(at.Rect!.GetDisplayArea(worldToDisplay));
        }
        foreach (var child in CollectionsMarshal.AsSpan(at.ChildList))
        {
            if (child.IsActive)
            {
                Draw(child, list, worldToDisplay, alpha, isTop: false);
            }
        }
        if (isViewport)
        {
            list.PopClip();
        }
    }

    private static void Draw(Graphic graphic, DrawList list, in Matrix3x2 toDisplay, float alpha)
    {
        try
        {
            graphic.Draw(list, toDisplay, graphic.Tint.WithAlpha(graphic.Tint.A * alpha));
        }
        catch (Exception exception)
        {
            Game.Log.Error($"\"{graphic.Object.Name}\" cannot be drawn and is hidden", exception, graphic);
            graphic.Enabled = false;
        }
    }

    private static SceneObject? FindUnder(
        SceneObject at, Vector2 point, in Matrix3x2 worldToDisplay, bool isTop)
    {
        var components = CollectionsMarshal.AsSpan(at.ComponentList);
        foreach (var component in components)
        {
            switch (component)
            {
                case Canvas canvas when !isTop && (canvas.OverridesSorting || !canvas.Enabled):
                case Canvas { TakesInput: false }:
                case CanvasGroup { Enabled: true, BlocksHits: false }:
                case Viewport { Enabled: true } when !at.Rect!.GetDisplayArea(worldToDisplay).Contains(point):
                    return null;
            }
        }
        var children = CollectionsMarshal.AsSpan(at.ChildList);
        for (var i = children.Length - 1; i >= 0; i--)
        {
            if (children[i].IsActive && FindUnder(children[i], point, worldToDisplay, isTop: false) is { } hit)
            {
                return hit;
            }
        }
        foreach (var component in components)
        {
            if (component is Graphic { IsRunning: true, CatchesHits: true } or Viewport { IsRunning: true }
                && at.Rect!.Contains(point, worldToDisplay))
            {
                return at;
            }
        }
        return null;
    }

    private float GetAlphaAbove()
    {
        var alpha = 1f;
        for (var at = Object.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { Enabled: true } group)
            {
                alpha *= group.Alpha;
            }
        }
        return alpha;
    }
}
