/*
 * Gathers what the analytics need to know of a level and passes the reports to GameManager. A
 * report may run later, when another level is open, so each method first reads the state into
 * locals and the queued lambdas use only those. DescribeWin goes one step further: it takes the
 * values down when called, and nothing is reported until the caller runs the action it returns.
 * Round events for EventManager do not take this way but are emitted directly.
 */
using Ostrel;

namespace Mahjong;

/// <summary>What the analytics hear of a level: its start, its end and the help that was used.</summary>
public static class GameAnalytics
{
    private static DataManager Data => DataManager.Get!;

    public static void SendLevelStart(bool skipDifficulty, bool isRestart)
    {
        var data = Data;
        EventManager.Instance.EmitGameRoundStarted(data.GetGameModeAndScore().Mode);
        var (journeyId, index, theme) = data.GetJourneyIdLevelIndexAndThemeForAnalytics(null);
        var name = LevelName(journeyId, index);
        var isEndless = data.Mode == PlayMode.Endless;
        Send(() => Analytics.GSendLevelStartEvent(name));
        // The begin event carries the tile count and difficulty of the opened level, so skipping
        // the difficulty skips the whole event.
        if (!skipDifficulty)
        {
            var (uniqueTiles, difficulty) = (data.CurrentOpenedLevel.uniqueTiles, data.CurrentOpenedLevel.difficulty);
            Send(() => Analytics.SendLevelBeginEvent(journeyId, index, theme, uniqueTiles, difficulty, isEndless));
        }
        if (isEndless && !isRestart)
        {
            // The level being started is not among the completed ones yet: after 4 completed
            // levels this reports 5.
            var number = data.endlessMode.levelsCompleted + 1;
            Send(() => Analytics.SendLevelStartEndlessEvent(journeyId, number, index, theme));
        }
    }

    /// <summary>The player starts a level again.</summary>
    /// <param name="origin">The screen on which they chose so.</param>
    /// <param name="level">The opened one when none is given.</param>
    public static void SendRestart(string origin, LevelProgressData? level = null)
    {
        var (journeyId, index, theme) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        var mode = Data.Mode switch
        {
            PlayMode.Journey => "journey",
            PlayMode.Endless => "endless",
            _ => "classic",
        };
        Send(() => Analytics.SendLevelReStartEvent(journeyId, index, theme, origin, mode));
    }

    /// <summary>Takes down the opened level as it is now, and returns what reports its win.</summary>
    public static Action DescribeWin(LevelProgressData level, bool isFirstWin)
    {
        var data = Data;
        var (modeName, score) = data.GetGameModeAndScore();
        var (journeyId, index, theme) = data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        var name = LevelName(journeyId, index);
        // Kept with the other values, because the returned action still branches on the mode and
        // the player may have changed it by then.
        var mode = data.Mode;
        var board = data.CurrentOpenedLevel;
        var (stars, seconds) = (board.stars, board.currentSecondsSpentOnThisPuzzle);
        var (shuffles, hints, undos, revives, slots) = (board.shuffleUseCount, board.hintUseCount, board.undoUseCount,
            board.reviveUseCount, board.extraSpaceUseCount);
        var (uniqueTiles, difficulty) = (board.uniqueTiles, board.difficulty);
        var ownTiles = data.GetLevelUniqueTiles(level.LevelInformation);
        var endlessNumber = data.endlessMode.levelsCompleted;
        return () =>
        {
            EventManager.Instance.EmitGameRoundFinished(modeName, score);
            EventManager.Instance.EmitGameEnded();
            // Completion and level-up are reported for the first win only. The endless event and
            // the level end below go out for repeated wins too.
            if (isFirstWin)
            {
                Send(() => Analytics.SendLevelCompleteEvent(
                    journeyId, index, theme, stars, score, seconds, shuffles, hints, undos, revives, slots, modeName,
                    uniqueTiles, difficulty));
                // The index alone does not decide: a journey level with the same index does not
                // end the tutorial.
                if (mode != PlayMode.Journey && index == Lessons.Get.EndOfBasics.level)
                {
                    Send(Analytics.GSendTutorialCompleteEvent);
                }
                // Endless levels are reported under "classic" here, as only the journey has an id
                // of its own.
                Send(() => Analytics.GSendLevelUpEvent(index, mode == PlayMode.Journey ? journeyId : "classic"));
            }
            if (mode == PlayMode.Endless)
            {
                Send(() => Analytics.SendLevelCompleteEndlessEvent(
                    journeyId, endlessNumber, index, stars, score, seconds, shuffles, hints, undos, revives, slots,
                    theme, ownTiles, difficulty));
            }
            // The flag tells a win from a loss; SendLoss sends the same event with false.
            Send(() => Analytics.GSendLevelEndEvent(name, true));
        };
    }

    public static void SendLoss(LevelProgressData level)
    {
        var (journeyId, index, _) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        var name = LevelName(journeyId, index);
        Send(() => Analytics.GSendLevelEndEvent(name, false));
    }

    public static void SendUsePowerUp(string powerUp)
    {
        // Null stands for the opened level.
        var (journeyId, index, _) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics(null);
        Send(() => Analytics.SendUsePowerUpEvent(journeyId, index, powerUp));
    }

    /// <summary>
    /// GameManager must exist whenever this is called, also at the time the action from DescribeWin
    /// runs.
    /// </summary>
    private static void Send(Action action) => GameManager.Get!.SendAnalyticEvent(action);

    /// <summary>
    /// Reads the mode at the time of the call, so the name has to be built before a report is
    /// queued, not inside it. Index 7 gives "classic_7" in classic and endless mode alike; a
    /// journey puts its id in front instead.
    /// </summary>
    private static string LevelName(string journeyId, int index) =>
        Data.Mode == PlayMode.Journey ? $"{journeyId}_{index}" : $"classic_{index}";
}
