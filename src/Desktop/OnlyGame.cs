using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Desktop;

/// <summary>Has a data folder for one game alone: two would write over each other what the player has paid for. The
/// system ends this with the process, however that ends.</summary>
internal sealed class OnlyGame : IDisposable
{
    private const string FileName = "running";

    /// <summary>So long a game that is closing may take to write its last.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly FileStream? file;
    private readonly CancellationTokenSource end = new();

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>The game was started once more on this folder. Comes on any thread.</summary>
    public event Action? Called;

    /// <summary>Takes the folder. When a game has it already, that one is called and this returns none.</summary>
    public static OnlyGame? Take(string folder)
    {
        for (var until = DateTime.UtcNow + Patience; ; Thread.Sleep(100))
        {
            try
            {
                Directory.CreateDirectory(folder);
                var only = new OnlyGame(new FileStream(
                    Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
                // The first pipe of a process takes its time, and the window would wait for it.
                _ = Task.Run(() => only.Answer(NameFor(folder)));
                return only;
            }
            catch (IOException exception) when (IsTaken(exception))
            {
                if (Call(NameFor(folder)) || DateTime.UtcNow > until)
                {
                    return null;
                }
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // The folder cannot be written.
                return new OnlyGame(null);
            }
        }
    }

    /// <summary>From now on the game is closing: another start waits for the folder.</summary>
    public void StopAnswering() => end.Cancel();

    public void Dispose()
    {
        StopAnswering();
        file?.Dispose();
    }

    private static bool IsTaken(IOException exception)
    {
        const int sharingViolation = unchecked((int)0x80070020);
        const int linuxWouldBlock = 11;
        const int macWouldBlock = 35;
        return exception.HResult == (OperatingSystem.IsWindows() ? sharingViolation
            : OperatingSystem.IsMacOS() ? macWouldBlock
            : linuxWouldBlock);
    }

    private static string NameFor(string folder) =>
        "tile-hearth-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(
            Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)))))[..16];

    private static bool Call(string pipe)
    {
        const int milliseconds = 200;
        using var client = new NamedPipeClientStream(".", pipe, PipeDirection.In, PipeOptions.CurrentUserOnly);
        try
        {
            client.Connect(milliseconds);
            var answer = client.ReadAsync(new byte[1]).AsTask();
            // A game that takes the call and then says nothing hangs, and has the folder all the same.
            return !answer.Wait(milliseconds) || answer.Result > 0;
        }
        catch (Exception exception) when (
            exception is IOException or TimeoutException or UnauthorizedAccessException or AggregateException)
        {
            return false;
        }
    }

    private async Task Answer(string pipe)
    {
        try
        {
            while (true)
            {
                await using var server = new NamedPipeServerStream(
                    pipe, PipeDirection.Out, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await server.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                Called?.Invoke();
                try
                {
                    server.WriteByte(1);
                }
                catch (IOException)
                {
                    // The caller did not wait for the answer. The next one may.
                }
            }
        }
        catch (Exception exception) when (
            exception is IOException or SocketException or UnauthorizedAccessException or OperationCanceledException)
        {
            // A start that calls from now on hears nothing and says itself that the game is running.
        }
    }
}
