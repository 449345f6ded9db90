using System.Text.RegularExpressions;
using Engine;

namespace Pellar;

/// <summary>Writes the library's lines to the app's log, without the keys that stand in addresses and without receipts.
/// An app that wants other lines sets a logger of its own before the library starts.</summary>
public sealed partial class BrindleLogger
{
    private static readonly AppValue<BrindleLogger> Running = new(() => new BrindleLogger());

    private readonly Log log = Game.Current.Log;

    public static BrindleLogger Instance
    {
        get => Running.Value;
        set => Running.Value = value;
    }

    public bool LogErrors { get; init; } = true;
    public bool LogWarnings { get; init; } = true;
    public bool LogInfo { get; init; } = true;

    /// <summary>Whether lines show that only tell of details.</summary>
    public bool ShowVerboseLogs { get; init; }

    /// <summary>Whether the app's log gets the lines, and not only those who listen here.</summary>
    public bool UseEngineLog { get; init; } = true;

    /// <summary>Each of these events tells of a line on the thread that has written it.</summary>
    public event Action<string>? OnLogErrorReceived;

    public event Action<string>? OnLogWarningReceived;

    public event Action<string>? OnLogInfoReceived;

    public void Error(string message) => Write(LogErrors, LogLevel.Error, message, OnLogErrorReceived);

    public void Warning(string message) => Write(LogWarnings, LogLevel.Warning, message, OnLogWarningReceived);

    public void Info(string message, bool verbose = false) =>
        Write(LogInfo && (!verbose || ShowVerboseLogs), LogLevel.Info, message, OnLogInfoReceived);

    private void Write(bool isWanted, LogLevel level, string message, Action<string>? listeners)
    {
        var isShown = UseEngineLog && log.IsOn;
        if (!isWanted || (!isShown && listeners is null))
        {
            return;
        }
        var text = Secrets.Replace(message, "(hidden)").ReplaceLineEndings(" ");
        if (isShown)
        {
            log.Write(new LogMessage(level, $"[Brindle]: {text}", null, null));
        }
        log.Guard(listeners, text, "A listener of the publisher's log failed");
    }

    [GeneratedRegex("""
        (?<="(signed_)?receipt":")([^"\\]|\\.)* | [0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}(?=\.)
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Secrets { get; }
}
