using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>Has a data folder for one game alone: two would write over each other what the player has paid for. The
/// system ends this with the process, however that ends.</summary>
internal sealed partial class OnlyGame : IDisposable
{
    private const string FileName = "running";

    private readonly FileStream? file;
    private readonly CancellationTokenSource end = new();

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>What the game does when it is started once more on this folder. It has answered when the task ends. Comes
    /// on any thread.</summary>
    public Func<Task>? Called { get; set; }

    /// <summary>Takes the folder. When a game has it already, that one is called and this returns none.</summary>
    /// <param name="patience">So many seconds a game may take to answer, or to write its last when it is closing.</param>
    /// <exception cref="ClosedFileException">The folder stays taken, and nobody answers: a game hangs, or another program
    /// uses the file.</exception>
    public static OnlyGame? Take(string folder, double patience = 10)
    {
        var path = Path.Combine(folder, FileName);
        for (var until = DateTime.UtcNow.AddSeconds(patience); ; Thread.Sleep(100))
        {
            try
            {
                Directory.CreateDirectory(folder);
                // Network drives lock only what is open for writing; backups may bring the file back as one to read.
                var access = new FileInfo(path) is { Exists: true, IsReadOnly: true }
                    ? FileAccess.Read
                    : FileAccess.ReadWrite;
                var only = new OnlyGame(new FileStream(path, FileMode.OpenOrCreate, access, FileShare.None));
                // The first pipe of a process takes its time, and the window would wait for it.
                _ = Task.Run(() => only.Answer(NameFor(folder)));
                return only;
            }
            catch (IOException exception) when (IsTaken(exception))
            {
                var left = until - DateTime.UtcNow;
                if (left <= TimeSpan.Zero)
                {
                    throw new ClosedFileException(path, exception);
                }
                if (Call(NameFor(folder), left))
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

    /// <summary>Where a pipe is a file, its path has to be short, whatever folder the system has for passing
    /// files.</summary>
    private static string NameFor(string folder)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var name = "tile-hearth-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(path)))[..16];
        return OperatingSystem.IsWindows() ? name : "/tmp/" + name;
    }

    /// <summary>Whether the game that has the folder answers. One that is closing doesn't.</summary>
    private static bool Call(string pipe, TimeSpan patience)
    {
        const int milliseconds = 200;
        if (OperatingSystem.IsWindows())
        {
            // Only a program that the player has just started may hand this right on.
            const uint anyProcess = uint.MaxValue;
            AllowSetForegroundWindow(anyProcess);
        }
        using var client = new NamedPipeClientStream(".", pipe, PipeDirection.In, PipeOptions.CurrentUserOnly);
        try
        {
            client.Connect(milliseconds);
            var answer = client.ReadAsync(new byte[1]).AsTask();
            return answer.Wait(patience) && answer.Result > 0;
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
                if (Called is { } called)
                {
                    await called().WaitAsync(end.Token).ConfigureAwait(false);
                }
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
            // A start that calls from now on hears nothing and says itself that the folder stays taken.
        }
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(uint process);
}
