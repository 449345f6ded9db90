using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Work that any thread hands to the main thread, <c>await</c> continuations included. A drain runs only what was
/// posted before it began, so work that posts itself again runs once a frame.
/// </summary>
internal sealed class PostedWork(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();

    public override void Post(SendOrPostCallback d, object? state) => queue.Enqueue((d, state));

    /// <summary>Nobody may wait for the main thread: it may itself be waiting for them.</summary>
    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("Post work to the main thread");

    public override SynchronizationContext CreateCopy() => this;

    public void Drain()
    {
        for (var left = queue.Count; left > 0 && queue.TryDequeue(out var work); left--)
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
