/*
 * Plays random but repeatable games on small boards, mixing taps, power-ups, journey visits,
 * revives and kills, and checks the rules a resting board must keep. A seed gives the deal and up
 * to sixty turns; Press, VisitJourney and Revive act on the game, and Check judges it once it has
 * had time to settle. The acting methods add to history, which a failure prints, while won tells
 * the loop when to stop. xUnit makes a new instance for each seed, so neither field carries over.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

/// <summary>
/// Players who press whatever can be pressed, at any moment, and lose power now and then. Whenever the board comes to
/// rest it must be sound. RANDOM_PLAYS=300 sends more of them.
/// </summary>
public class RandomPlayTests
{
    private const int Presses = 60;

    private readonly List<string> history = [];
    /// <summary>
    /// Null while the game is undecided. The listener fills it, and only Revive sets it back to
    /// null.
    /// </summary>
    private bool? won;

    public static TheoryData<int> Seeds =>
        new(Enumerable.Range(0, int.Parse(Environment.GetEnvironmentVariable("RANDOM_PLAYS") ?? "5")));

    [Theory]
    [MemberData(nameof(Seeds))]
    public void The_board_stays_sound_whatever_is_pressed(int seed)
    {
        // The deal and the later choices draw from this one generator, so a failing seed makes the
        // same choices again, and an added draw changes what follows it.
        var random = new Random(seed);
        using var game = SmallGame.OnBoard(Deal(random));
        history.Add(game.Board);
        Listen(game);
        for (var press = 0; press < Presses && won is null; press++)
        {
            if (random.Next(12) == 0)
            {
                history.Add("kill");
                game.Data.Save();
                game.KillAndRestart();
                game.WaitForLevel();
                Listen(game);
                if (game.Level.undoList.Count == 0 && game.Board.Length == SmallJourneys.TilesInLevel)
                {
                    // The last tap had ended the level.
                    return;
                }
                Check(game);
            }
            else if (game.TakesTaps && random.Next(15) == 0)
            {
                VisitJourney(game, random);
                Check(game);
            }
            else if (game.TakesTaps)
            {
                Press(game, random);
            }
            if (random.Next(4) == 0)
            {
                // Moves and matches need this time to end, as Check refuses a bar that is still
                // animating.
                game.Run(3);
                Check(game);
            }
            game.Frame(random.Next(25));
            // A loss is revived half of the time; otherwise won stays false and the loop ends.
            if (won == false && random.Next(2) == 0)
            {
                Revive(game);
                Check(game);
            }
        }
    }

    /// <summary>A few layers of triples; some faces are hidden, some triples are jokers.</summary>
    private static string[] Deal(Random random)
    {
        // Three to eleven triples of the faces A to I, then up to two of jokers. The query is lazy
        // and draws its faces while it is read, so it must be read only once.
        var triples = Enumerable.Range(0, random.Next(3, 12)).Select(_ => (char)('A' + random.Next(9)))
            .Concat(Enumerable.Repeat(SmallGame.Joker, random.Next(3)));
        var tiles = triples.SelectMany(face => Enumerable.Repeat(face, 3)).ToArray();
        random.Shuffle(tiles);
        return tiles
            .Select(face => random.Next(8) == 0 ? char.ToLower(face) : face)
            .Chunk(random.Next(6, 12))
            .Select(layer => new string(layer))
            .ToArray();
    }

    private void Listen(SmallGame game) =>
        game.Events.onGameEnded.Listen((success, _) => won = success, game.Manager);

    private void Press(SmallGame game, Random random)
    {
        var free = game.BoardTiles
            .Where(tile => tile.GetCanMove() && tile.Clickable)
            .ToArray();
        // Three draws in ten use a power-up; the others tap a free tile, or wait if there is none.
        var (name, press) = random.Next(10) switch
        {
            0 => ("undo", game.Manager.Undo),
            1 => ("hint", game.Manager.Hint),
            2 => ("shuffle", game.Manager.Shuffle),
            _ when free.Length == 0 => ("wait", () => { }),
            _ => Tap(free[random.Next(free.Length)]),
        };
        history.Add(name);
        press();

        static (string Name, Action Press) Tap(TileView tile) =>
            ($"{tile.uniqueId}({tile.sharedId})", () => tile.OnPointerDown(null));
    }

    /// <summary>Switches to the monthly journey and back again, as the button of the top HUD does.</summary>
    private void VisitJourney(SmallGame game, Random random)
    {
        history.Add("journey");
        var left = game.Level;
        Open(inJourney: true, LevelInformation.None);
        // Up to 149 frames, so the way back may begin before the journey's level is there.
        game.Frame(random.Next(150));
        Open(inJourney: false, left.LevelInformation);
        game.WaitForLevel();
        Assert.Same(left, game.Level);

        void Open(bool inJourney, LevelInformation level)
        {
            game.Data.ChangeGameMode(inJourney);
            // The level to open is the one this returns, not the argument, which may be None.
            var opened = game.Data.SetOpenedLevel(level, isRestart: false);
            game.Manager.OpenLevel(opened.LevelInformation, comingFromPrevious: true, skipBoosterChecks: true);
        }
    }

    private void Revive(SmallGame game)
    {
        history.Add("revive");
        won = null;
        PlayedGame.Find<ReviveAndGameOverPanel>().HidePanel(() =>
        {
            game.Data.IsOnReviveGameOverPanel(false);
            game.Events.OnRevive(game.Manager);
        });
        game.Run(5);
    }

    private void Check(SmallGame game)
    {
        var bar = game.BarTiles;
        var tiles = game.BoardTiles.Concat(bar).ToArray();
        var saved = game.Level.bottomTilesData.Select(slot => slot.tileHoldingUniqueId).Where(id => id != -1);
        // The first broken rule names the fault, and a decided game is not judged. Faces are
        // counted over board and bar together: four A on the board and two in the bar are sound,
        // but five in total are a fault.
        var fault =
            won is not null ? null
            : !game.TakesTaps ? "no tap is taken"
            : game.Manager.IsRemovalPending ? "a match never ends"
            : tiles.CountBy(tile => tile.sharedId).Any(face => face.Value % 3 != 0) ? "a face does not come in threes"
            : bar.Length > 7 || !bar.Select(tile => tile.uniqueId).SequenceEqual(saved) ? "the bar is not as saved"
            : game.Level.undoList.Count > bar.Length ? "something can be undone that is gone"
            : bar.Any(tile => tile.isAnimating || tile.GetToBeRemoved()) ? "the bar does not rest"
            : !tiles.All(tile => tile.Clickable) ? "a joker stays reserved"
            : null;
        Assert.True(fault is null, $"{fault}: {game.Board} {game.Bar} after {string.Join(' ', history)}");
    }
}
