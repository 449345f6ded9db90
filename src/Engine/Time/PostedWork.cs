using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Work that any thread hands to the main thread, <c>await</c> continuations included. A frame runs only what was posted
/// before it began, so nothing runs in the frame that posted it.
/// </summary>
internal sealed class PostedWork(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();
    private int due;

    public override void Post(SendOrPostCallback d, object? state) => queue.Enqueue((d, state));

    /// <summary>Nobody may wait for the main thread: it may itself be waiting for them.</summary>
    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("Post work to the main thread");

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Notes what the frame that begins now is to run.</summary>
    public void BeginFrame() => due = queue.Count;

    public void Drain()
    {
        for (; due > 0 && queue.TryDequeue(out var work); due--)
        {
            try
            {
                work.Callback(work.State);
            }
            catch (Exception exception)
            {
                log.Error("Posted work failed", exception);
            }
        }
    }
}
