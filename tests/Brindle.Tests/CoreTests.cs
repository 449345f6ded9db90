/*
 * Checks how work reaches the main thread, what the app tells of focus and quitting, which log
 * lines a game gets and how requests are announced. xUnit creates the class anew for each test
 * case, so each has its own PublishedGame, disposed afterwards. The test's own thread acts as the
 * main thread: queued actions wait until the test runs a frame, which lets it decide when they
 * happen.
 */
using System.Collections.Concurrent;
using Engine;
using Pellar;
using Phone;

namespace BrindleTests;

public sealed class CoreTests : IDisposable
{
    private readonly PublishedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_action_that_fails_on_the_main_thread_delays_the_rest_by_one_frame()
    {
        var ran = new List<string>();
        // From this thread even the action marked to run at once is queued, because it isn't the
        // main thread.
        var worker = new Thread(() =>
        {
            EngineThreadDispatcher.Invoke(() => Add("first"), runAtOnceIfOnMainThread: true);
            EngineThreadDispatcher.Invoke(() => throw new InvalidOperationException("broken"), false);
            EngineThreadDispatcher.Invoke(() => Add("second"), false);
        });
        worker.Start();
        // Joining before the first frame ensures that all three actions are queued by then, in a
        // known order.
        worker.Join();
        EngineThreadDispatcher.Invoke(() => ran.Add("at once"), runAtOnceIfOnMainThread: true);
        game.Frame();
        Assert.Equal(["at once", "first"], ran);
        game.Frame();
        // The failure ended the first frame after "first", whose own addition was already queued
        // behind "second". What "second" adds during this frame still runs in it.
        Assert.Equal(["at once", "first", "second", "added by first", "added by second"], ran);
        Assert.Single(game.Errors);

        void Add(string name)
        {
            ran.Add(name);
            EngineThreadDispatcher.Invoke(() => ran.Add("added by " + name), false);
        }
    }

    [Fact]
    public void A_thread_can_wait_for_the_main_thread_and_hears_when_that_fails_or_never_comes()
    {
        var number = 0;
        // No frame runs in between, so on the main thread the action must run directly; queueing
        // it would block for ever.
        EngineThreadDispatcher.InvokeAndWait(() => number = 1);
        Assert.Equal(1, number);
        var waits = Ask(() => number = 2);
        var fails = Ask(() => throw new InvalidOperationException("broken"));
        game.RunUntil(() => waits.IsCompleted && fails.IsCompleted);
        Assert.Equal((2, "broken"), (number, fails.Exception!.InnerException!.Message));

        // No frame runs between asking and quitting, so the action never gets its turn and number
        // stays 2.
        var comesTooLate = Ask(() => number = 3);
        game.Game.Quit();
        // Task.Wait would throw the task's exception here. The handle only signals that the task
        // has ended, and WaitOne returns false if that takes too long.
        Assert.True(((IAsyncResult)comesTooLate).AsyncWaitHandle.WaitOne(TestGame.PatienceWithThreads));
        Assert.Equal(2, number);
        // The cancellation doesn't carry a token of the task itself, so the task ends as faulted
        // and Exception is set.
        Assert.IsAssignableFrom<OperationCanceledException>(comesTooLate.Exception!.InnerException);

        static Task Ask(Action action) => Task.Run(() => EngineThreadDispatcher.InvokeAndWait(action));
    }

    [Fact]
    public void A_thread_that_asks_only_after_the_end_does_not_wait_for_ever()
    {
        game.Game.Quit();
        var asks = Task.Run(() => EngineThreadDispatcher.InvokeAndWait(() => { }));
        Assert.True(((IAsyncResult)asks).AsyncWaitHandle.WaitOne(TestGame.PatienceWithThreads));
        Assert.IsAssignableFrom<OperationCanceledException>(asks.Exception!.InnerException);
    }

    [Fact]
    public void The_app_tells_of_its_focus_and_its_end()
    {
        var heard = new List<string>();
        var app = ApplicationEvents.Instance;
        app.Focused += hasFocus => heard.Add($"focus {hasFocus} {app.IsQuitting}");
        app.Paused += isPaused => heard.Add($"paused {isPaused}");
        app.Quitting += () => heard.Add($"quitting {app.IsQuitting}");
        game.Game.SetFocus(false);
        game.Game.SetFocus(true);
        game.Close();
        // The second word of a focus line is IsQuitting: on closing it is already true when the
        // focus goes, before the pause and the Quitting event.
        Assert.Equal(
            ["focus False False", "focus True False", "focus False True", "paused True", "quitting True"], heard);
    }

    /// <summary>
    /// The last two values are the lines in the engine's log and those handed to the events.
    /// Turning the engine log off leaves the events alone, as the third case shows. A verbose line
    /// needs both LogInfo and ShowVerboseLogs: the last case loses "v" although verbose lines are
    /// on.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, true, true, "Error e, Warning w, Info i, Info v", "e w i v")]
    [InlineData(true, true, true, true, false, "Error e, Warning w, Info i", "e w i")]
    [InlineData(true, true, true, false, true, "", "e w i v")]
    [InlineData(false, true, true, true, false, "Warning w, Info i", "w i")]
    [InlineData(true, false, true, true, false, "Error e, Info i", "e i")]
    [InlineData(true, true, false, true, true, "Error e, Warning w", "e w")]
    public void A_game_chooses_which_lines_it_gets_and_where(
        bool errors, bool warnings, bool info, bool inLog, bool verbose, string written, string told)
    {
        var heard = new List<string>();
        var logger = new BrindleLogger
        {
            LogErrors = errors,
            LogWarnings = warnings,
            LogInfo = info,
            UseEngineLog = inLog,
            ShowVerboseLogs = verbose,
        };
        logger.OnLogErrorReceived += heard.Add;
        logger.OnLogWarningReceived += heard.Add;
        logger.OnLogInfoReceived += heard.Add;
        logger.Error("e");
        logger.Warning("w");
        logger.Info("i");
        logger.Info("v", verbose: true);
        Assert.Equal(told, string.Join(' ', heard));
        Assert.Equal(written, string.Join(", ", game.Messages.Select(
            message => $"{message.Level} {message.Text.Replace("[Brindle]: ", "")}")));
        _ = game.Errors;
    }

    [Fact]
    public void Developers_can_watch_each_request_begin_and_end()
    {
        BrindleApp.Current = BrindleApp.Current with { ShouldPublishHttpRequestInfo = true };
        var begun = new ConcurrentBag<object?>();
        // A queue keeps the order of the endings, so the online request can be told from the
        // offline one below.
        var ended = new ConcurrentQueue<(object? Id, NetworkRequestInfo Info)>();
        var hub = EventDispatcher.GlobalInstance;
        hub.AddSubscriber("NetworkRequestStart", (_, news) => begun.Add(news[0]), this);
        hub.AddSubscriber("NetworkRequestEnd", (_, news) => ended.Enqueue((news[0], (NetworkRequestInfo)news[1]!)), this);
        game.StartService();
        // Nothing is sent again by itself.
        Brindle.Instance.Stop();
        Send();
        Device.Current.Settings.Network.IsOnline = false;
        Send();
        // The library counts its own requests with others.
        var sent = ended.Where(request => request.Info.Url == PublishedGame.Keys.Address).ToArray();
        // Intersect drops duplicates, so a count of 2 also proves that the two requests had
        // different ids.
        Assert.Equal(2, sent.Select(request => request.Id).Intersect(begun).Count());
        Assert.Equal(("POST", """{"content":[]}"""), (sent[0].Info.Method, sent[0].Info.Answer));
        Assert.IsType<HttpRequestException>(sent[1].Info.Exception);
        Assert.Contains(game.Messages, message => message.Text.Contains("NetworkRequestEnd"));

        void Send()
        {
            var isOver = false;
            Brindle.Instance.TransmitWithResponse("a", "{}", _ => isOver = true);
            // Waiting for the answer keeps the requests apart, so that going offline affects only
            // the second. The callback must come after a failure too, or this wait would not be
            // met.
            game.RunUntil(() => isOver);
        }
    }
}
