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
        var (largest, tiles) = game.Data.mainJourney.themes
            .SelectMany(theme => theme.levels.Select((level, index) =>
                (new LevelInformation(theme.journeyId, index), level.TotalSelectedTiles)))
            .MaxBy(level => level.TotalSelectedTiles);
        List<double> openings = [], taps = [], frames = [], saves = [];
        for (var i = 0; i < Openings; i++)
        {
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
            saves.Add(Table.Time(game.Data.Save));
        }
        table.Add($"Open a board of {tiles} tiles, the longest frame", openings.Skip(1), limit: 100);
        table.Add("Tap, and test every tile anew", taps.Skip(TapsPerOpening), limit: 2);
        table.Add("Save the game, as the last tap of a level does", saves.Skip(1), limit: 16);
        table.Add("A frame while tiles fly", frames.Skip(TapsPerOpening), limit: 4);
    }
}
