using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Windows opens a console for a program that no console has started. Players would see it beside the game, and
/// end that by closing it.</summary>
internal static partial class OwnConsole
{
    private const string Library = "kernel32.dll";
    private const int StandardOutput = -11;
    private const int StandardError = -12;

    /// <summary>Closes a console that nobody but the game uses. Comes before anything is written.</summary>
    public static void Close()
    {
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(out _, 1) != 1)
        {
            return;
        }
        var (isOutputKept, isErrorKept) = (Console.IsOutputRedirected, Console.IsErrorRedirected);
        FreeConsole();
        // The numbers of its closed handles soon name files of the game, into which the log would then be written.
        if (!isOutputKept)
        {
            SetStdHandle(StandardOutput, 0);
        }
        if (!isErrorKept)
        {
            SetStdHandle(StandardError, 0);
        }
    }

    [LibraryImport(Library)]
    private static partial uint GetConsoleProcessList(out uint processes, uint length);

    [LibraryImport(Library)]
    private static partial int FreeConsole();

    [LibraryImport(Library)]
    private static partial int SetStdHandle(int kind, nint handle);
}
