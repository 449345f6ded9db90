namespace Engine;

/// <summary>Brings canvases and layout groups up to date once a frame, before routines that wait for the end of the frame
/// go on.</summary>
public sealed class Layout
{
    private readonly List<Canvas> canvases = [];

    /// <summary>Does at once what the end of the frame would do.</summary>
    public void Run() => FitCanvases();

    internal void Add(Canvas canvas) => canvases.Add(canvas);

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
}
