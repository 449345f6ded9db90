using System.Text.RegularExpressions;
using Engine;

namespace Pellar;

/// <summary>Writes the library's lines to the app's log, without the keys that stand in addresses and without
/// receipts.</summary>
public sealed partial class BrindleLogger
{
    private static readonly AppValue<BrindleLogger> Running = new(() => new BrindleLogger());

    private readonly Log log = Game.Current.Log;

    private BrindleLogger()
    {
    }

    public static BrindleLogger Instance => Running.Value;

    /// <summary>Whether lines show that only tell of details.</summary>
    public bool ShowVerboseLogs { get; set; }

    public void Error(string message) => Write(LogLevel.Error, message);

    public void Warning(string message) => Write(LogLevel.Warning, message);

    public void Info(string message, bool verbose = false)
    {
        if (!verbose || ShowVerboseLogs)
        {
            Write(LogLevel.Info, message);
        }
    }

    private void Write(LogLevel level, string message)
    {
        if (log.IsOn)
        {
            var text = Secrets.Replace(message, "(hidden)").ReplaceLineEndings(" ");
            log.Write(new LogMessage(level, $"[Brindle]: {text}", null, null));
        }
    }

    [GeneratedRegex("""
        (?<="(signed_)?receipt":")([^"\\]|\\.)* | [0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}(?=\.)
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Secrets { get; }
}
