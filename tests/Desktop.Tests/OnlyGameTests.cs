/*
 * Checks that OnlyGame lets one game at a time hold a folder. Take returns the holder, or null
 * once a running game has answered through its Called function, or throws ClosedFileException when
 * its patience ends without either. StopAnswering ends only the answers; Dispose frees the folder.
 */
using Desktop;
using Engine;

namespace DesktopTests;

public class OnlyGameTests
{
    [Fact]
    public async Task A_folder_has_one_game_at_a_time_and_a_second_start_calls_it()
    {
        using var folder = new TestFolder();
        // What a killed game leaves lying about locks nothing.
        File.WriteAllText(Path.Combine(folder.Path, "running"), "");
        var first = OnlyGame.Take(folder.Path)!;
        var calls = 0;
        first.Called = () =>
        {
            calls++;
            return Task.CompletedTask;
        };
        // The same folder in another spelling must meet the same holder. Both starts get null, as
        // the call is answered at once.
        Assert.Null(OnlyGame.Take(folder.Path + "/"));
        Assert.Null(OnlyGame.Take(folder.Path));
        Assert.Equal(2, calls);

        // It closes before it has answered the next call. Who has called then waits for the folder.
        var call = new TaskCompletionSource();
        first.Called = () =>
        {
            call.SetResult();
            return Task.Delay(Timeout.Infinite);
        };
        // Take blocks while it waits, so it runs on another thread and leaves this one free to
        // close the first game.
        var next = Task.Run(() => OnlyGame.Take(folder.Path, TestGame.PatienceWithThreads.TotalSeconds));
        await call.Task.WaitAsync(TestGame.PatienceWithThreads);
        first.StopAnswering();
        // Leaves time for a wrong early return to show: the folder is still held until Dispose.
        await Task.Delay(300);
        Assert.False(next.IsCompleted);
        first.Dispose();
        using var second = await next;
        Assert.NotNull(second);
    }

    [Fact]
    public void A_file_that_may_only_be_read_keeps_the_folder_for_one_game_too()
    {
        using var folder = new TestFolder();
        var file = Path.Combine(folder.Path, "running");
        File.WriteAllText(file, "");
        // Only the administrator may write it all the same.
        File.SetAttributes(file, FileAttributes.ReadOnly);
        using (var first = OnlyGame.Take(folder.Path)!)
        {
            first.Called = () => Task.CompletedTask;
            Assert.Null(OnlyGame.Take(folder.Path));
        }
        // Windows does not delete a read-only file, so the attribute goes before the folder is
        // disposed.
        File.SetAttributes(file, FileAttributes.Normal);
    }

    [Fact]
    public void A_game_that_hangs_keeps_its_folder_and_the_next_start_can_tell_it()
    {
        using var folder = new TestFolder();
        using var first = OnlyGame.Take(folder.Path)!;
        first.Called = () => Task.Delay(Timeout.Infinite);
        Assert.Throws<ClosedFileException>(() => OnlyGame.Take(folder.Path, patience: 0.3));
        // A start that has given up must leave the holder as it was, so the next one fails in the
        // same way.
        Assert.Throws<ClosedFileException>(() => OnlyGame.Take(folder.Path, patience: 0.3));
    }
}
