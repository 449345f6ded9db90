/*
 * Fills a debug menu page whose rows read their state through callbacks and whose two buttons
 * write straight into the player's data. Each button works out how many levels count as won, lets
 * Complete set the flags of the single levels, and then writes the finished tutorial steps.
 * Without a DataManager the buttons do nothing and the texts show no value.
 */
using Ostrel.DebugSystem;

namespace Mahjong;

/// <summary>Takes testers forward in the classic levels, and shows the panels over the board.</summary>
public sealed class MahjongDebugPage : DebugMenuPage
{
    public override string PageTitle => "Mahjong";

    private static AdaptiveGameplayData? Adaptive => DataManager.Get?.adaptiveGameplayData;

    protected override void AddRows()
    {
        Rows.AddToggle(
            "Open Debug Functions in GameView", ShowPanels, () => MahjongDebugCanvas.Get is { IsShown: true });
        AddButton("Complete all until Question Mark Tutorial", CompleteAllUntilQuestionMark);
        AddButton("Complete all levels except last one", CompleteAllLevels);
        AddText("Adaptive enabled: ", () => $"{Adaptive?.AdaptiveEnabled}");
        AddText("Level To Start: ", () => $"{Adaptive?.LevelToStart}");
        AddText("States No: ", () => $"{Adaptive?.LevelStates.Count}");
    }

    private static void ShowPanels(bool isOn)
    {
        if (MahjongDebugCanvas.Get is { } canvas)
        {
            canvas.IsShown = isOn;
        }
    }

    private static void CompleteAllUntilQuestionMark()
    {
        if (DataManager.Get is not { } data)
        {
            return;
        }
        var frequency = LevelManager.Get!.specialCharactersConfiguration.questionMarkFrequency;
        var main = data.GetMainData();
        var levels = main.journeysData.Values.Take(frequency.startingTheme + 1).SelectMany(theme => theme.Values);
        // One more level is opened than won: with a FirstLevel of 20, the levels at 0 to 19 are
        // won and the one at 20 is only unlocked.
        Complete(levels.Take(frequency.FirstLevel + 1), frequency.FirstLevel);
        // Keeps the count of a tester who is already further.
        main.levelsCompleted = Math.Max(main.levelsCompleted, frequency.FirstLevel);
        // Marks the steps before LastQuestionStep, but not that one: were it 5, steps 1 to 4 would
        // be done.
        data.GetTutorialData().stepsCompleted = [.. Enumerable.Range(1, TutorialManager.LastQuestionStep - 1)];
    }

    private static void CompleteAllLevels()
    {
        if (DataManager.Get is not { } data)
        {
            return;
        }
        var main = data.GetMainData();
        main.levelsCompleted = data.endlessMode.lastLevelGlobalIndex - 1;
        Complete(main.Levels, main.levelsCompleted);
        data.GetTutorialData().stepsCompleted = [.. Enumerable.Range(1, TutorialManager.LastStepNumber)];
        data.GetTutorialData().isComplete = true;
    }

    /// <param name="levels">Are open from now on.</param>
    /// <param name="won">How many of them count as won.</param>
    private static void Complete(IEnumerable<LevelProgressData> levels, int won)
    {
        foreach (var (index, level) in levels.Index())
        {
            level.isUnlocked = true;
            if (index < won)
            {
                level.firstStart = level.firstComplete = level.isComplete = true;
            }
        }
        // Runs before the callers set stepsCompleted, so that their list is the last one written.
        TutorialManager.Get?.OnSkipTutorial();
    }
}
