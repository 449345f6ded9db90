/*
 * Shows the log text that AiLogger keeps for one round, under a button that mails it and one that
 * changes the round. A single flag picks the round for heading, text and mail alike.
 */
using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows what the computer players thought in this round or in the one before, and mails it.</summary>
public sealed class AiLoggerDebugPage : DebugMenuPage
{
    private bool _onCurrentRound = true;

    public override string PageTitle => "Ai Logger";

    protected override bool IsRebuiltWhenShown => true;

    /// <summary>
    /// Null without a logger, or before a second round has begun; the fallback spares the display
    /// and the parser a null.
    /// </summary>
    private string Logs =>
        (_onCurrentRound ? AiLogger.Instance?.CurrentRoundLogs : AiLogger.Instance?.LastRoundLogs) ?? "";

    protected override void AddRows()
    {
        var rounds = AiLogger.Instance?.Rounds ?? 0;
        AddButton("Send email with the logs", SendEmail);
        AddButton(_onCurrentRound ? "See Previous Round" : "See Current Round", SwitchRound);
        // AiLogger counts a round when it starts: with Rounds at 3, this says 3 or, for the one
        // before, 2.
        AddLongText($"Round {(_onCurrentRound ? rounds : rounds - 1)}", Logs);
    }

    private void SwitchRound()
    {
        _onCurrentRound = !_onCurrentRound;
        ClearPage();
        AddRows();
    }

    private void SendEmail() =>
        WriteEmail(OstrelConfig.Instance?.TestersEmail ?? "", "Logs", RichText.Parse(Logs).Plain);
}
