/*
 * Overwrites the game's shared configuration objects and remote defaults with fixed numbers, so
 * that tests do not depend on the shipped balance. PlayedGame passes Take as a hook for the
 * CodeLoaded phase, after the one that holds back interstitials. Only what is assigned here is
 * replaced; other fields and keys keep their shipped values.
 */
using Mahjong;
using Ostrel;

namespace Testing;

/// <summary>The numbers with which tests play. Those that ship belong to the designers, who may change them at any
/// time.</summary>
internal static class TestNumbers
{
    /// <summary>Puts them in the place of those that ship.</summary>
    public static void Take()
    {
        TakeSettings();
        TakeRemoteDefaults();
    }

    private static void TakeSettings()
    {
        // Played games run for fixed stretches of simulated time, such as 0.2 seconds after each
        // tap in ClearBoard, so changing a duration can change what a test finds on the screen.
        var timings = AnimationTimings.Get;
        (timings.moveTileDuration, timings.tileScaleUpDownDuration, timings.timeToStayOn) = (0.8f, 0.05f, 0.3f);
        (timings.fadeInPopupDuration, timings.moveUiElementDuration) = (0.2f, 0.2f);
        timings.layerMoveInGameDuration = 0.4f;

        var game = SettingsConfiguration.Get;
        (game.reviveAvailable, game.skipTutorialAvailable, game.journeyModeAvailable) = (true, true, true);
        (game.journeyRewardsCount, game.levelsUntilUnlockJourneyMode) = (3, 20);

        var powerUps = PowerUpAmounts.Get;
        (powerUps.ownedAtStart, powerUps.chests) = (4, [[2, 0, 0], [1, 1, 0], [1, 1, 1]]);

        (Scoring.Get.pointsOfMatch, Scoring.Get.longestCombo) = (30, 10);
        // The whole list is replaced, not merged. Its rows rise by totalTiles, and in each the
        // share for three stars is above that for two.
        ScoreThresholds.Get.thresholds =
        [
            new() { totalTiles = 9, twoStarsPercentage = 30, threeStarsPercentage = 50 },
            new() { totalTiles = 24, twoStarsPercentage = 13, threeStarsPercentage = 22 },
            new() { totalTiles = 30, twoStarsPercentage = 18.1f, threeStarsPercentage = 28.6f },
            new() { totalTiles = 200, twoStarsPercentage = 11.5f, threeStarsPercentage = 16.5f },
        ];

        var special = SpecialTilesConfiguration.Get;
        special.jokerFrequency = Every(10, firstLevel: 14, percentageOfTiles: 10);
        special.questionMarkFrequency = Every(10, firstLevel: 18, percentageOfTiles: 12);

        var lessons = Lessons.Get;
        (lessons.levelsWithoutTopHud, lessons.lastBasicLesson) = (5, LessonTopic.Shuffle);
        // Sets the level of the listed topics only. The last basic lesson, Shuffle, comes at level
        // 5, and ExtraSlot follows at 10.
        foreach (var (topic, level) in new[]
        {
            (LessonTopic.Match, 1), (LessonTopic.Undo, 3), (LessonTopic.Hint, 4), (LessonTopic.Shuffle, 5),
            (LessonTopic.ExtraSlot, 10),
        })
        {
            lessons[topic].level = level;
        }
    }

    private static void TakeRemoteDefaults()
    {
        // The defaults must exist by now, or this throws and the start hook fails.
        var remote = RemoteConfigDefaults.Instance!.Defaults;
        // Each value is a complete JSON text that replaces the shipped one under its key, so a
        // field left out here is not filled in from there. The least and greatest amounts are
        // equal, which leaves one possible gift of each kind.
        remote["Mahjong_Booster"] = """
            {
              "Enabled": true, "LevelToEnable": 30, "MinUndosToGive": 1, "MaxUndosToGive": 1, "MinHintsToGive": 1,
              "MaxHintsToGive": 1, "MinShufflesToGive": 1, "MaxShufflesToGive": 1, "PercentageOfPossibilityToShow": 0.2
            }
            """;
        remote["Mahjong_Ads_Streak_Properties"] = """
            {
              "CompleteLevelToStartShowingInterstitials": 5, "CompleteLevelToEnableStreak": 0,
              "LevelsToCompleteStreak": 5
            }
            """;
        remote["AppRatingConfig"] = """{ "AppRatingDaysInterval": 7 }""";
        remote["Mahjong_Combo_Timer"] = """{ "TimeBetweenCombos": 4 }""";
        remote["Mahjong_Adaptive"] = """
            {
              "Enabled": true, "LevelToStart": 24, "NoOfPreviousLevelsPlayedIncrease": 2, "NoOfTilesToIncrease": 1,
              "MaxNoOfTilesToIncrease": 2, "NoOfPreviousLevelsPlayedDecrease": 2, "NoOfTilesToDecrease": 1,
              "MaxNoOfTilesToDecrease": 2, "RevivesUsed": 2, "RestartsUsed": 2, "PowerUpsUsed": 2,
              "NoOfIdleDaysForReset": 5
            }
            """;
    }

    /// <summary>
    /// Builds a new frequency with a single level rule, so no shipped rule survives beside it.
    /// Every(10, firstLevel: 14, percentageOfTiles: 10) gives one entry with startingLevel 14 and
    /// levelFrequency 10.
    /// </summary>
    private static SpecialTileFrequency Every(int levels, int firstLevel, float percentageOfTiles) => new()
    {
        percentageOfTiles = percentageOfTiles,
        themeFrequency = -1,
        levelFrequency = [new() { startingLevel = firstLevel, levelFrequency = levels }],
    };
}
