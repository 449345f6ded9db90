/*
 * Checks the log of the computer players' decisions: what a developer reads on the menu page and
 * sends by mail, and that a player's device collects nothing. Entries gather in CurrentTrick,
 * TrickHasFinished files them under the round, and RoundHasStarted turns that round into the
 * previous one.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class AiLoggerTests
{
    [Fact]
    public void Developers_read_and_mail_the_thoughts_of_a_round()
    {
        using var game = new MenuGame();
        game.Open("Ai Logger");
        var logger = AiLogger.Instance!;
        logger.RoundHasStarted();
        AiLogger.Log("leads", AiLogType.PlayStrategy, 2, "");
        AiLogger.Log("A new trick", AiLogType.General, 3, "");
        AiLogger.Log("is sure", AiLogType.AnalysisGood, -1, null);
        AiLogger.Log("bids", AiLogType.BidStrategy, 7, "Hearts");
        Assert.StartsWith($"<b>Top</b> | {"leads".ToYellow()}\n", logger.CurrentTrick);
        logger.TrickHasFinished();
        logger.UpdateLogString("second");
        logger.TrickHasFinished();
        logger.RoundHasStarted();
        AiLogger.Log("third round", AiLogType.General, 0, "");

        game.Use("See Previous Round");
        Assert.Contains("Round 1", game.Texts);
        // The newest trick stands on top, and a line with a single space parts it from the older
        // one. The entry with -1 and null appears as "Top | [] is sure", and the one with 7 has no
        // name before the bar.
        const string round = "second\n \nTop | leads\nA new trick\nTop | [] is sure\n | [Hearts] bids";
        Assert.Contains(round, game.Texts);
        game.Use("Send email with the logs");
        Assert.Contains(round, ((PhoneCard)Device.Current.Screen.Top!).Text);
        game.Use("See Current Round");
        Assert.Contains("third round", game.Texts);
    }

    [Fact]
    public void On_a_players_device_nothing_is_collected()
    {
        using var game = new TestGame(
            () => new SceneObject("Ostrel").Add<OstrelInitializer>(), OstrelStart.Hooks,
            change: setup => setup with { App = setup.App with { IsDebug = false } });
        // Waits until the logger is ready, so that an empty trick cannot simply mean that it has
        // not started yet.
        game.RunUntil(() => AiLogger.Instance is { Ready: true });
        AiLogger.Log("leads", AiLogType.PlayStrategy, 2, "");
        Assert.Empty(AiLogger.Instance!.CurrentTrick);
    }
}
