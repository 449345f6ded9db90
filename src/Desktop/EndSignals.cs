using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Hears from the system that the game has to end: Ctrl+C, a terminal that is closed, log-out and
/// shutdown.</summary>
internal static class EndSignals
{
    /// <summary>They hold until the process has ended, so that nothing cuts off its last savings.</summary>
    private static PosixSignalRegistration[] registrations = [];

    /// <param name="close">Asks the game to end, and says whether it was asked for the first time. Comes on any
    /// thread.</param>
    public static void Hear(Func<bool> close) =>
        registrations = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(
            signal => PosixSignalRegistration.Create(signal, context =>
            {
                // Ctrl+C once more ends a game that hangs. Log-out and a closed terminal send two signals at once.
                context.Cancel = close() || signal != PosixSignal.SIGINT;
                if (context.Cancel)
                {
                    // Windows ends the process as soon as this returns.
                    Thread.Sleep(Timeout.Infinite);
                }
            }))];
}
