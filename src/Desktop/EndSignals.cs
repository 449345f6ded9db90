using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Hears from the system that the game has to end: Ctrl+C, a terminal that is closed, log-out and
/// shutdown.</summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;

    /// <param name="close">Asks the game to end, and says whether it was asked for the first time: the second signal
    /// ends one that hangs. Comes on any thread.</param>
    public EndSignals(Func<bool> close) =>
        registrations = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(
            signal => PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = close();
                if (context.Cancel)
                {
                    // Windows ends the process as soon as this returns.
                    Thread.Sleep(Timeout.Infinite);
                }
            }))];

    public void Dispose() => Array.ForEach(registrations, registration => registration.Dispose());
}
