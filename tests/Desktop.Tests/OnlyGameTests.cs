using Desktop;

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
        first.Called += () => calls++;
        Assert.Null(OnlyGame.Take(folder.Path + "/"));
        Assert.Null(OnlyGame.Take(folder.Path));
        Assert.True(SpinWait.SpinUntil(() => calls == 2, TestGame.PatienceWithThreads));

        // It closes, and whoever is started meanwhile waits for that.
        first.StopAnswering();
        var next = Task.Run(() => OnlyGame.Take(folder.Path));
        await Task.Delay(300);
        Assert.False(next.IsCompleted);
        first.Dispose();
        using var second = await next;
        Assert.NotNull(second);
    }

    [Fact]
    public async Task A_game_that_hangs_keeps_its_folder_and_lets_nobody_wait()
    {
        using var folder = new TestFolder();
        using var hanging = new ManualResetEventSlim();
        using var first = OnlyGame.Take(folder.Path)!;
        first.Called += hanging.Wait;
        foreach (var _ in Enumerable.Range(0, 2))
        {
            Assert.Null(await Task.Run(() => OnlyGame.Take(folder.Path)).WaitAsync(TestGame.PatienceWithThreads));
        }
        hanging.Set();
    }
}
