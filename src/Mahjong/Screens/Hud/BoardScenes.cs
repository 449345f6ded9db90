/*
 * Puts a running board into two named states by raising game events and calling the managers, so
 * that the usual listeners change the display.
 */
using Engine;

namespace Mahjong;

/// <summary>A board that has been played for a while, without a panel over it.</summary>
internal sealed class BoardScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("board-late", events =>
        {
            // Twelve hints give a badge with two digits; no shuffles put the ad icon in its place.
            events.OnHintChanged(12, events);
            events.OnShuffleChanged(0, events);
            for (var match = 0; match < 11; match++)
            {
                ScoreManager.Get!.OnPlayerScoreForData();
                ScoreManager.Get!.ShowPointsSilently();
            }
            TapDifferentTiles(5);
        }),
        new("board-combo", events =>
        {
            var slot = GameManager.Get!.bottomBarManager.bottomBarTiles[1].Object.Position;
            events.onPlayerScored.Invoke(120, Camera.Main!.WorldToDisplay(slot), events);
        }),
    ];
}
