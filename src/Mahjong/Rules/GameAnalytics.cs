using Ostrel;

namespace Mahjong;

/// <summary>What the analytics hear of a level: its start, its end and the help that was used.</summary>
public static class GameAnalytics
{
    private static DataManager Data => DataManager.Get!;

    public static void SendLevelStart(Level level, bool skipDifficulty, bool isRestart)
    {
        var data = Data;
        EventManager.Instance.EmitGameRoundStarted(data.GetGameModeAndScore().Mode);
        var (journeyId, index, theme) = data.GetJourneyIdLevelIndexAndThemeForAnalytics(null);
        var name = LevelName(journeyId, index);
        var difficulty = data.adaptiveGameplayData.Difficulty;
        var endless = data.endlessMode;
        var isEndless = endless.enabled && endless.isPlayingEndless;
        Send(() => Analytics.GSendLevelStartEvent(name));
        if (!skipDifficulty)
        {
            var uniqueTiles = level.tileSettings.uniqueTilesCount + difficulty;
            Send(() => Analytics.SendLevelBeginEvent(journeyId, index, theme, uniqueTiles, difficulty, isEndless));
        }
        if (!data.GetIsInJourney() && isEndless && !isRestart)
        {
            var number = endless.levelsCompleted + 1;
            Send(() => Analytics.SendLevelStartEndlessEvent(journeyId, number, index, theme));
        }
    }

    /// <summary>The player starts a level again.</summary>
    /// <param name="origin">The screen on which they chose so.</param>
    /// <param name="level">The opened one when none is given.</param>
    public static void SendRestart(string origin, LevelProgressData? level = null)
    {
        var data = Data;
        var (journeyId, index, theme) = data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        var mode = data.GetIsInJourney() ? "journey"
            : data.endlessMode is { enabled: true, isPlayingEndless: true } ? "endless"
            : "classic";
        Send(() => Analytics.SendLevelReStartEvent(journeyId, index, theme, origin, mode));
    }

    public static void SendWin(LevelProgressData level, bool isFirstWin)
    {
        var data = Data;
        var (mode, score) = data.GetGameModeAndScore();
        EventManager.Instance.EmitGameRoundFinished(mode, score);
        EventManager.Instance.EmitGameEnded();
        var (journeyId, index, theme) = data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        var isJourney = data.GetIsInJourney();
        var endless = data.endlessMode;
        var adaptive = data.adaptiveGameplayData;
        var board = data.CurrentOpenedLevel;
        var (stars, points, seconds) = (board.stars, board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle);
        var (shuffles, hints, undos, revives, slots) = (board.shuffleUseCount, board.hintUseCount, board.undoUseCount,
            board.reviveUseCount, board.extraSpaceUseCount);
        if (isFirstWin)
        {
            var difficulty = adaptive.Difficulty;
            var uniqueTiles = data.GetLevelUniqueTiles(level.LevelInformation) + difficulty;
            Send(() => Analytics.SendLevelCompleteEvent(
                journeyId, index, theme, stars, points, seconds, shuffles, hints, undos, revives, slots, mode,
                uniqueTiles, difficulty));
            if (!isJourney && index == Lessons.Get.EndOfBasics.level)
            {
                Send(Analytics.GSendTutorialCompleteEvent);
            }
            Send(() => Analytics.GSendLevelUpEvent(index, isJourney ? journeyId : "classic"));
        }
        if (!isJourney && endless.enabled && endless.isPlayingEndless)
        {
            var difficulty = adaptive.Difficulty;
            var uniqueTiles = data.GetLevelUniqueTiles(level.LevelInformation);
            var number = endless.levelsCompleted;
            Send(() => Analytics.SendLevelCompleteEndlessEvent(
                journeyId, number, index, stars, points, seconds, shuffles, hints, undos, revives, slots, theme,
                uniqueTiles, difficulty));
        }
        Send(() => Analytics.GSendLevelEndEvent(LevelName(journeyId, index), true));
    }

    public static void SendLoss(LevelProgressData level)
    {
        var (journeyId, index, _) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics(level);
        Send(() => Analytics.GSendLevelEndEvent(LevelName(journeyId, index), false));
    }

    public static void SendUsePowerUp(string powerUp)
    {
        var (journeyId, index, _) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics(null);
        Send(() => Analytics.SendUsePowerUpEvent(journeyId, index, powerUp));
    }

    private static void Send(Action action) => GameManager.Get!.SendAnalyticEvent(action);

    private static string LevelName(string journeyId, int index) =>
        Data.GetIsInJourney() ? $"{journeyId}_{index}" : $"classic_{index}";
}
