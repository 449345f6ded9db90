/*
 * Replays the largest classic level in one running game and times three things: opening it,
 * tapping a tile, and the frame after a tap. An opening lasts until the LevelOpened event sets
 * isOpen, and its slowest frame stands for it. The first opening and its taps serve as warm-up and
 * are left out of the table.
 */
using Engine;
using Mahjong;
using Ostrel;
using Testing;

namespace Bench;

/// <summary>The largest board that ships: opening it, tapping on it, and the frames while it moves.</summary>
public static class BoardBenchmark
{
    private const int Openings = 20;

    /// <summary>One tap less than the bar has slots, so that no level ends.</summary>
    private const int TapsPerOpening = 6;

    public static void Measure(Table table)
    {
        using var game = new PlayedGame().WaitForLevel();
        var isOpen = false;
        game.Events.LevelOpened += () => isOpen = true;
        var (largest, tiles) = FindLargest(game);
        List<double> openings = [], taps = [], frames = [];
        for (var i = 0; i < Openings; i++)
        {
            // Cleared before the call, so that an event raised within OpenLevel itself would still
            // end the loop below.
            isOpen = false;
            game.Manager.OpenLevel(largest, comingFromPrevious: true, isRestart: true, skipBoosterChecks: true);
            var longest = 0.0;
            while (!isOpen)
            {
                longest = Math.Max(longest, Table.Time(() => game.Frame()));
            }
            openings.Add(longest);
            for (var tap = 0; tap < TapsPerOpening; tap++)
            {
                var tile = game.FreeTiles.First();
                taps.Add(Table.Time(() => tile.OnPointerDown(null)));
                frames.Add(Table.Time(() => game.Frame()));
            }
        }
        table.Add($"Open a board of {tiles} tiles, the longest frame", openings.Skip(1), limit: 100);
        // Skips the six taps of the first opening, which leaves 19 * 6 = 114 samples.
        table.Add("Tap, and test every tile anew", taps.Skip(TapsPerOpening), limit: 2);
        table.Add("A frame while tiles fly", frames.Skip(TapsPerOpening), limit: 4);
    }

    /// <summary>The classic level with the most tiles.</summary>
    public static (LevelInformation Level, int Tiles) FindLargest(PlayedGame game) => game.Data.mainJourney.themes
        .SelectMany(theme => theme.levels.Select((level, index) =>
            (new LevelInformation(theme.journeyId, index), level.Value.TotalSelectedTiles)))
        .MaxBy(level => level.TotalSelectedTiles);
}
