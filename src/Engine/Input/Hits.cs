using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds what lies under a point of the display, in the order in which things are drawn, and who listens
/// there.</summary>
internal sealed class Hits(Game game)
{
    /// <summary>Everything that is drawn can be hit, also what stands nearer to the viewer than the camera.</summary>
    private const float InFrontOfAll = -10_000;

    public SceneObject? FindUnder(Vector2 point)
    {
        var drawing = game.Drawing;
        drawing.Sort();
        if (game.PhoneLayer.IsShowing)
        {
            return game.PhoneLayer.Canvas.FindUnder(point);
        }
        SceneObject? hit = null;
        var place = drawing.Count;
        while (hit is null && --place >= 0)
        {
            hit = (drawing[place] as Canvas)?.FindUnder(point);
        }
        return game.Input.ReachesWorld && Camera.Main is { } camera
            ? FindBox(camera.DisplayToWorld(point) with { Z = InFrontOfAll }, place)?.Object ?? hit
            : hit;
    }

    /// <summary>The nearest object, from this one upwards, that listens to such events.</summary>
    public static SceneObject? FindListener<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
        {
            foreach (var component in CollectionsMarshal.AsSpan(at.ComponentList))
            {
                if (component is T && component.IsRunning)
                {
                    return at;
                }
            }
        }
        return null;
    }

    /// <summary>Tells the nearest listener, and returns it.</summary>
    public SceneObject? Tell<T, TArgument>(SceneObject? from, TArgument argument, Action<T, TArgument> call)
        where T : class
    {
        var listener = FindListener<T>(from);
        TellOnly(listener, argument, call);
        return listener;
    }

    /// <summary>Tells those components of this very object that listen.</summary>
    public void TellOnly<T, TArgument>(SceneObject? target, TArgument argument, Action<T, TArgument> call)
        where T : class
    {
        for (var i = 0; i < target?.ComponentList.Count; i++)
        {
            var component = target.ComponentList[i];
            if (component is not T listener || !component.IsRunning)
            {
                continue;
            }
            try
            {
                call(listener, argument);
            }
            catch (Exception exception)
            {
                game.Log.Error(
                    $"{component.GetType().Name} on \"{target.Name}\" failed to answer the player", exception,
                    component);
            }
        }
    }

    /// <summary>The box under the point whose picture lies furthest to the front, if it lies in front of a place in the
    /// drawing order.</summary>
    private BoxCollider? FindBox(Vector3 origin, int place)
    {
        BoxCollider? front = null;
        var nearest = float.MaxValue;
        foreach (var box in game.Rays.Boxes)
        {
            if (!box.IsHit(origin, Vector3.UnitZ, out var distance))
            {
                continue;
            }
            var boxPlace = GetPlace(box.Object);
            if (boxPlace > place || (boxPlace == place && distance < nearest))
            {
                front = box;
                place = boxPlace;
                nearest = distance;
            }
        }
        return front;
    }

    /// <summary>Where the frontmost picture of an object lies in the drawing order; -1 when it shows none.</summary>
    private static int GetPlace(SceneObject at)
    {
        var place = -1;
        foreach (var component in CollectionsMarshal.AsSpan(at.ComponentList))
        {
            if (component is Drawable { IsRunning: true } drawable)
            {
                place = Math.Max(place, drawable.DrawingPlace);
            }
        }
        foreach (var child in CollectionsMarshal.AsSpan(at.ChildList))
        {
            if (child.Get<BoxCollider>() is null)
            {
                place = Math.Max(place, GetPlace(child));
            }
        }
        return place;
    }
}
