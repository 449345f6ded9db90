using Engine;

namespace Ostrel;

/// <summary>What a line tells of a computer player's thoughts.</summary>
public enum AiLogType
{
    General,
    BidStrategy,
    BidCalculation,
    AnalysisGood,
    AnalysisBad,
    AnalysisNeutral,
    MajorStrategy,
    PlayStrategy,
    PlayCalculation,
}

/// <summary>Collects on debug devices why computer players bid and play as they do, trick by trick. It is made for card
/// games with four seats.</summary>
public sealed class AiLogger : Module<AiLogger>
{
    private const string TrickGap = "\n \n";

    private static readonly string[] Seats = ["Bottom", "Left", "Top", "Right"];

    /// <summary>Whose thoughts came last.</summary>
    private int _lastID;

    /// <summary>The trick in progress, oldest line first.</summary>
    public string CurrentTrick { get; private set; } = "";

    /// <summary>The finished tricks of this round, newest first.</summary>
    public string PreviousTricks { get; private set; } = "";

    /// <summary>The finished tricks of the round before; none in the first.</summary>
    public string? LastRoundLogs { get; private set; }

    public int Rounds { get; private set; }

    public string CurrentRoundLogs => CurrentTrick + TrickGap + PreviousTricks;

    /// <param name="log">The line.</param>
    /// <param name="aiLogType">Decides its colour.</param>
    /// <param name="playerId">The seat, from 0 to 3; -1 for the one that was named last.</param>
    /// <param name="context">Stands before the line.</param>
    public static void Log(string log, AiLogType aiLogType, int playerId, string? context)
    {
        Debug.LogBreadcrumb("AI: " + log);
        if (Instance is { Status: ModuleStatus.Ready } logger && TestDevice.Instance.IsEnabled)
        {
            logger.Add(log, aiLogType, playerId, context);
        }
    }

    public void UpdateLogString(string logToAdd) => CurrentTrick += logToAdd;

    public void TrickHasFinished() => (PreviousTricks, CurrentTrick) = (CurrentRoundLogs, "");

    /// <summary>Whatever belongs to an unfinished trick is lost.</summary>
    public void RoundHasStarted()
    {
        Rounds++;
        (LastRoundLogs, PreviousTricks, CurrentTrick) = (PreviousTricks, "", "");
    }

    private void Add(string log, AiLogType type, int playerId, string? context)
    {
        if (type == AiLogType.General)
        {
            UpdateLogString(log.ToGray() + "\n");
            return;
        }
        _lastID = playerId == -1 ? _lastID : playerId;
        var seat = Seats.ElementAtOrDefault(_lastID)?.Bold();
        var line = $"{seat} | {Paint(context == "" ? log : $"[{context}] {log}", type)}";
        Debug.Log(line);
        UpdateLogString(line + "\n");
    }

    private static string Paint(string line, AiLogType type) => type switch
    {
        AiLogType.BidStrategy => line.ToBlue(),
        AiLogType.BidCalculation => line.ToCyan(),
        AiLogType.AnalysisGood => line.ToGreen(),
        AiLogType.AnalysisBad => line.ToRed(),
        AiLogType.AnalysisNeutral => line.ToGreenDark(),
        AiLogType.MajorStrategy => line.ToMagenta(),
        AiLogType.PlayStrategy => line.ToYellow(),
        AiLogType.PlayCalculation => line.ToWhite(),
        _ => line,
    };
}
