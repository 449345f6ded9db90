/*
 * Taps one tile after another until the game reports its end. Play asks Choose for a tile whenever
 * the game takes taps, and Choose scores the tiles it has seen by the board, the bar and the room
 * left. The map of covering tiles is built once in the constructor, so a player belongs to the
 * level that was open then. Its chances come from a seeded source, so a seed repeats its choices
 * as long as the game offers the same tiles in the same order.
 */
using Mahjong;

namespace PlayTests;

/// <summary>
/// Plays like an ordinary player: sees the free tiles and the bar, goes for open triples, keeps jokers for a bar that
/// fills up, and now and then overlooks a tile.
/// </summary>
internal sealed class AutoPlayer
{
    private const double Oversight = 0.2;

    private readonly PlayedGame game;
    private readonly Random random;

    /// <summary>The tiles that lie on each tile.</summary>
    private readonly Dictionary<int, int[]> above;

    public AutoPlayer(PlayedGame game, int seed)
    {
        this.game = game;
        random = new Random(seed);
        above = game.Level.Level.CreateBlockingTilesMap(calculateContacts: false).ToDictionary(
            tile => tile.tileUniqueId,
            tile => tile.tilesBlockingThisTile.Select(blocker => blocker.tileUniqueId).ToArray());
    }

    /// <summary>Plays the opened level to its end: true when it was won.</summary>
    public bool Play(int framesBetweenTaps = 6, double atMost = 600)
    {
        bool? result = null;
        var listener = game.Events.onGameEnded.Listen((won, _) => result = won, game.Manager);
        // Counts game time at 60 frames a second, not real time: 6 frames take 0.1 seconds off, so
        // 600 seconds allow about 6000 rounds.
        for (var left = atMost; result is null; left -= framesBetweenTaps / 60.0)
        {
            if (left < 0)
            {
                throw new TimeoutException($"The level {game.Level.LevelInformation} comes to no end");
            }
            if (game.TakesTaps && Choose() is { } tile)
            {
                game.Tap(tile);
            }
            game.Frame(framesBetweenTaps);
        }
        listener.Destroy();
        return result.Value;
    }

    /// <summary>The tile to tap next, or none when nothing is free.</summary>
    private TileView? Choose()
    {
        var onBoard = game.BoardTiles.ToDictionary(tile => tile.uniqueId);
        var free = onBoard.Values.Where(tile => tile.GetCanMove() && tile.Clickable).ToList();
        // The first free tile is never overlooked, so there is something to tap whenever a tile is
        // free.
        var seen = free.Where((_, index) => index == 0 || random.NextDouble() > Oversight).ToList();
        var held = game.BarTiles.Where(tile => !tile.GetToBeRemoved()).ToList();
        var bar = held.Where(tile => tile.tileType != TileType.Joker).CountBy(tile => tile.sharedId).ToDictionary();
        var jokers = held.Count - bar.Values.Sum();
        var open = seen.Where(IsKnown).CountBy(tile => tile.sharedId).ToDictionary();
        // Free slots of the bar: with a last index of 6 and 3 tiles held, 4 are left.
        var room = game.Manager.bottomBarManager.LastSlotIndex + 1 - held.Count;
        // Chance adds less than 0.9 and uncovering at most 2, so they decide between tiles of
        // similar value but never outweigh a triple in reach.
        return seen.MaxBy(tile => random.NextDouble() * 0.9 + 0.5 * Math.Min(4, Frees(tile)) + Value(tile));

        double Value(TileView tile)
        {
            if (tile.tileType == TileType.Joker)
            {
                // A joker helps when it completes a pair, or when it joins another joker and a
                // single tile. It is worth more once the bar has 3 free slots or fewer.
                var isUseful = bar.ContainsValue(2) || (jokers > 0 && bar.Count > 0);
                return isUseful ? (room > 3 ? 25 : 72) : (room > 2 ? -3 : -30);
            }
            if (tile.tileType == TileType.Question)
            {
                return room switch { >= 6 => 120, 5 => 85, 4 => 30, 3 => 2, _ => -20 };
            }
            var inBar = bar.GetValueOrDefault(tile.sharedId);
            var inSight = open.GetValueOrDefault(tile.sharedId);
            var missing = 3 - inBar;
            // With one in the bar, two in sight and 4 slots free, 2 are missing and the value is
            // 80; a pair with its third in sight gets 90. Otherwise a tile that would take the
            // last slot is shunned.
            return inSight >= missing && missing <= room ? 100 - 10 * missing
                : room <= 1 ? -100
                : 3 * inBar + 2 * inSight - (room == 2 && inBar == 0 ? 6 : 0);
        }

        // Counts the tiles on the board for which this one is the last cover left.
        int Frees(TileView tile) => onBoard.Keys.Count(
            under => above[under].Contains(tile.uniqueId) && above[under].Count(onBoard.ContainsKey) == 1);
    }

    private static bool IsKnown(TileView tile) => tile.tileType == TileType.Normal;
}
