using Ostrel.AnalyticsSystem;

namespace Ostrel;

/// <summary>The life of a level. The publisher hears of its start and its end too.</summary>
public static partial class Analytics
{
    private const string GameGroup = "game";
    private const string EndlessMode = "endless";
    private const string NormalStart = "normal";

    /// <summary>Tells how many endless levels have been completed: the game sets it.</summary>
    public static Func<int>? CompletedEndlessLevels
    {
        get => Running.Value.CompletedEndlessLevels;
        set => Running.Value.CompletedEndlessLevels = value;
    }

    /// <summary>Tells what advertisements have earned so far, in millionths: their module sets it.</summary>
    public static Func<long>? CumulativeAdRevenue
    {
        get => Running.Value.CumulativeAdRevenue;
        set => Running.Value.CumulativeAdRevenue = value;
    }

    /// <summary>A level is dealt.</summary>
    public static void SendLevelBeginEvent(
        string journeyId, int levelIndex, string theme, int uniqueTilesCount, int difficulty, bool isPlayingEndless) =>
        manager?.SendEvent(GameGroup, isPlayingEndless ? "hv_level_begin_endless" : "hv_level_begin",
            new("journey_id", journeyId), Digits("level_index", levelIndex), new("theme", theme),
            Digits("unique_tiles", uniqueTilesCount), Digits("difficulty", difficulty));

    /// <summary>The first start of a level.</summary>
    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The level's number, counted from 1.</param>
    /// <param name="theme">The title of the level's theme.</param>
    /// <param name="gameMode">"journey", "endless" or "classic".</param>
    public static void SendLevelStartEvent(string journeyId, int levelIndex, string theme, string gameMode)
    {
        manager?.SendEvent(GameGroup, "hv_level_start",
            new("journey_id", journeyId), Digits("level_index", levelIndex), new("theme", theme));
        Mediator.Raise(new BrindleSpecialMatchStart(NormalStart, theme, gameMode, journeyId, levelIndex, levelIndex));
    }

    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The how manieth endless level this is.</param>
    /// <param name="realLevelIndex">The number of the level that is played again.</param>
    /// <param name="theme">The title of the level's theme.</param>
    public static void SendLevelStartEndlessEvent(string journeyId, int levelIndex, int realLevelIndex, string theme)
    {
        manager?.SendEvent(GameGroup, "hv_level_start_endless", new("journey_id", journeyId),
            Digits("level_index", levelIndex), Digits("real_level_index", realLevelIndex));
        Mediator.Raise(
            new BrindleSpecialMatchStart(NormalStart, theme, EndlessMode, journeyId, levelIndex, realLevelIndex));
    }

    /// <summary>A level starts again.</summary>
    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The level's number, counted from 1.</param>
    /// <param name="theme">The title of the level's theme.</param>
    /// <param name="origin">The screen that offered it.</param>
    /// <param name="gameMode">"journey", "endless" or "classic".</param>
    public static void SendLevelReStartEvent(
        string journeyId, int levelIndex, string theme, string origin, string gameMode)
    {
        manager?.SendEvent(GameGroup, "hv_level_restart", new("journey_id", journeyId),
            Digits("level_index", levelIndex), new("theme", theme), new("origin", origin));
        var index = gameMode == EndlessMode ? (CompletedEndlessLevels?.Invoke() ?? 0) + 1 : levelIndex;
        Mediator.Raise(new BrindleSpecialMatchStart("restart", theme, gameMode, journeyId, index, levelIndex));
    }

    /// <summary>The first win of a level.</summary>
    public static void SendLevelCompleteEvent(
        string journeyId, int levelIndex, string theme, int starCount, int score, int secondsToComplete,
        int shuffleUseCount, int hintUseCount, int undoUseCount, int reviveUseCount, int extraSpaceUseCount,
        string gameMode, int uniqueTiles, int difficulty)
    {
        var revenues = DescribeRevenues();
        manager?.SendEvent(GameGroup, "hv_level_complete",
        [
            new("journey_id", journeyId), Digits("level_index", levelIndex), new("theme", theme),
            new("star_count", starCount), new("score", score), new("seconds_to_complete", secondsToComplete),
            new("shuffle_use_count", shuffleUseCount), new("hint_use_count", hintUseCount),
            new("undo_use_count", undoUseCount), new("revive_use_count", reviveUseCount),
            new("extra_space_use_count", extraSpaceUseCount), .. revenues, Digits("unique_tiles", uniqueTiles),
            Digits("difficulty", difficulty),
        ]);
        Mediator.Raise(new BrindleSpecialMatchEnd(
            secondsToComplete, theme, gameMode, journeyId, levelIndex, levelIndex, shuffleUseCount, hintUseCount,
            undoUseCount, reviveUseCount, extraSpaceUseCount, score, starCount));
    }

    /// <summary>Any win in endless mode.</summary>
    public static void SendLevelCompleteEndlessEvent(
        string journeyId, int levelIndex, int realLevelIndex, int starCount, int score, int secondsToComplete,
        int shuffleUseCount, int hintUseCount, int undoUseCount, int reviveUseCount, int extraSpaceUseCount,
        string theme, int uniqueTiles, int difficulty)
    {
        var revenues = DescribeRevenues();
        manager?.SendEvent(GameGroup, "hv_level_complete_endless",
        [
            new("journey_id", journeyId), Digits("level_index", levelIndex), Digits("real_level_index", realLevelIndex),
            new("star_count", starCount), new("score", score), new("seconds_to_complete", secondsToComplete),
            new("shuffle_use_count", shuffleUseCount), new("hint_use_count", hintUseCount),
            new("undo_use_count", undoUseCount), new("revive_use_count", reviveUseCount),
            new("extra_space_use_count", extraSpaceUseCount), Digits("unique_tiles", uniqueTiles),
            Digits("difficulty", difficulty), .. revenues,
        ]);
        // The publisher counts all endless levels as one game, by their running number alone.
        Mediator.Raise(new BrindleSpecialMatchEnd(
            secondsToComplete, theme, EndlessMode, "0", levelIndex, levelIndex, shuffleUseCount, hintUseCount,
            undoUseCount, reviveUseCount, extraSpaceUseCount, score, starCount));
    }

    public static void GSendLevelStartEvent(string levelName) =>
        manager?.SendEvent(GameGroup, "level_start", new Parameter("level_name", levelName));

    public static void GSendLevelEndEvent(string levelName, bool success) =>
        manager?.SendEvent(GameGroup, "level_end", new("level_name", levelName), new("success", success ? 1 : 0));

    public static void GSendLevelUpEvent(int levelName, string journey) =>
        manager?.SendEvent(GameGroup, "level_up", new("level", levelName), new("character", journey));

    /// <summary>What the player has earned the studio so far.</summary>
    private static Parameter[] DescribeRevenues()
    {
        var advertisements = GetAdRevenue();
        var (purchases, currency) = GetPurchaseRevenue();
        return
        [
            new("cumulative_ad_revenue", advertisements), new("cumulative_iap_revenue", purchases),
            new("iap_currency", currency),
        ];
    }

    /// <summary>Cut to two decimals, never rounded up.</summary>
    private static double GetAdRevenue()
    {
        if (CumulativeAdRevenue is not { } tellRevenue)
        {
            ReportMissing("Ads is not initialized, CumulativeLtv will be sent as 0");
            return 0;
        }
        return Math.Truncate((double)(tellRevenue() * 0.000001m) * 100) / 100;
    }

    private static (double Revenue, string Currency) GetPurchaseRevenue()
    {
        const string unknownCurrency = "unknown";
        if (Statistics.Instance?.MarketStatistics is not { } market)
        {
            ReportMissing("Statistics.MarketStatistics is NULL, CumulativeIapRevenue will be sent as 0");
            return (0, unknownCurrency);
        }
        var currency = market.IsoCurrencySymbol;
        return (market.CumulativeIapRevenue / 100f, string.IsNullOrEmpty(currency) ? unknownCurrency : currency);
    }

    private static void ReportMissing(string problem) =>
        FirebaseCrashlytics.Instance.LogExceptionAsync(new Exception(problem)).FireAndForget();
}
