/*
 * Prepares a board with the testers' panels shown and six invented level states, at indices 46 to
 * 51, for the difficulty chart.
 */
using Engine;

namespace Mahjong;

/// <summary>The panels for testers over a board.</summary>
internal sealed class DebugPanelScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("board-debug", _ =>
        {
            int[] difficulties = [0, 1, 1, 2, 0, -1];
            DataManager.Get!.adaptiveGameplayData._levelStates = difficulties.Index().Select(level =>
                new AdaptiveLevelState { GlobalLevelIndex = 46 + level.Index, Difficulty = level.Item }).ToList();
            // Follows the states, because the chart draws its columns from them when its panel
            // refreshes.
            MahjongDebugCanvas.Get!.IsShown = true;
            Game.Current.Scenes.FindAll<MahjongDebugPanel>().ForEach(panel => panel.openCloseButton.OnButtonClicked());
        }),
    ];
}
