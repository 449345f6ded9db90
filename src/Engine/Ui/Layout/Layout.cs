using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Brings canvases, layout groups and fitters up to date: once a frame, before routines that wait for the end of the
/// frame go on, and before creation hooks run. What has not changed costs nothing.
/// </summary>
public sealed class Layout
{
    /// <summary>So often one change of size may cause the next within a frame.</summary>
    private const int MostPasses = 8;

    private readonly List<Canvas> canvases = [];
    private readonly List<UiRect> marked = [];
    private readonly List<UiRect> tops = [];
    private bool isRunning;

    /// <summary>Does at once what the end of the frame would do.</summary>
    public void Run()
    {
        if (isRunning)
        {
            return;
        }
        FitCanvases();
        for (var pass = 0; pass < MostPasses && marked.Count > 0; pass++)
        {
            foreach (var rect in marked)
            {
                rect.IsMarkedForLayout = false;
                if (!rect.IsDestroyed && FindTop(rect) is { } top && !tops.Contains(top))
                {
                    tops.Add(top);
                }
            }
            marked.Clear();
            foreach (var top in tops)
            {
                Arrange(top);
            }
            tops.Clear();
        }
    }

    /// <summary>Lays out the groups around and below a rectangle at once, whether anything has changed or
    /// not.</summary>
    public void Run(UiRect rect)
    {
        FitCanvases();
        Arrange(FindTop(rect) ?? rect);
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Mark(UiRect rect)
    {
        if (!rect.IsMarkedForLayout)
        {
            rect.IsMarkedForLayout = true;
            marked.Add(rect);
        }
    }

    /// <summary>Marks a rectangle whose size has changed, unless the layout itself has changed it.</summary>
    internal void MarkResized(UiRect rect)
    {
        if (!isRunning)
        {
            Mark(rect);
        }
    }

    internal void FitCanvases()
    {
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].IsDestroyed)
            {
                canvases.RemoveAt(i);
            }
            else
            {
                canvases[i].Fit();
            }
        }
    }

    /// <summary>The highest rectangle whose layout a change here can reach; null when none has one.</summary>
    private static UiRect? FindTop(UiRect rect)
    {
        var top = HasLayout(rect.Object) ? rect : null;
        for (var above = rect.Object.Parent; above?.Rect is { } next && HasLayout(above); above = above.Parent)
        {
            top = next;
        }
        return top;
    }

    private static bool HasLayout(SceneObject at)
    {
        foreach (var component in CollectionsMarshal.AsSpan(at.ComponentList))
        {
            if (component is LayoutGroup or ContentFitter && component.Enabled)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Widths go first, since the height of a text depends on its width.</summary>
    private void Arrange(UiRect top)
    {
        isRunning = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                Measure(top.Object, axis);
                Place(top.Object, axis);
            }
        }
        catch (Exception exception)
        {
            Game.Current.Log.Error($"\"{top.Object.Name}\" could not be laid out", exception, top);
        }
        finally
        {
            isRunning = false;
        }
    }

    private static void Measure(SceneObject at, int axis)
    {
        foreach (var child in CollectionsMarshal.AsSpan(at.ChildList))
        {
            if (child is { IsActive: true, Rect: not null })
            {
                Measure(child, axis);
            }
        }
        if (at.Get<LayoutGroup>() is { Enabled: true } group)
        {
            group.Measure(axis);
        }
        if (at.Get<ContentFitter>() is { Enabled: true } fitter)
        {
            fitter.Fit(axis);
        }
    }

    private static void Place(SceneObject at, int axis)
    {
        if (at.Get<LayoutGroup>() is { Enabled: true } group)
        {
            group.Place(axis);
        }
        foreach (var child in CollectionsMarshal.AsSpan(at.ChildList))
        {
            if (child is { IsActive: true, Rect: not null })
            {
                Place(child, axis);
            }
        }
    }
}
