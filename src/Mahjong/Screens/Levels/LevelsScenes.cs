/*
 * Prepares a list with eleven won levels and a twelfth in progress, then opens it through its
 * event.
 */
namespace Mahjong;

/// <summary>The list of levels, some of them done and one begun.</summary>
internal sealed class LevelsScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("levels", events =>
        {
            var data = DataManager.Get!;
            // The star formula repeats 3, 3, 3, 2, 2, and the scores rise from 1350 to 2250.
            foreach (var (index, level) in data.GetMainData().Levels.Take(11).Index())
            {
                level.isUnlocked = level.isComplete = true;
                (level.stars, level.userHighScore) = (3 - index % 5 / 3, 1350 + 90 * index);
            }
            data.GetMainData().Levels.ElementAt(11).UnlockLevel();
            // The tiles are tapped before the board is stored as progress for the list to show.
            TapDifferentTiles(5);
            data.GetMainData().lastUnlockedLevelProgress = data.CurrentOpenedLevel;
            events.OnOpenLevelsMenu(null, events, fromLoad: false);
        }),
    ];
}
