using Mahjong;

namespace PlayTests;

/// <summary>
/// Plays levels as an ordinary player does. PLAY_EVERY=1 plays all of them, PLAY_SEED chooses other deals;
/// scripts/play-levels.sh does both.
/// </summary>
public class LevelTests
{
    /// <summary>Every how many levels one is played. This number meets jokers and question tiles too.</summary>
    private static readonly int Every = int.Parse(Environment.GetEnvironmentVariable("PLAY_EVERY") ?? "17");

    private static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable("PLAY_SEED") ?? "1");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_level_comes_to_an_end(bool inJourney)
    {
        using var game = new PlayedGame(seed: Seed).WaitForLevel();
        game.ShutPanels();
        game.Data.ChangeGameMode(inJourney);
        var number = 0;
        var results = new List<bool>();
        foreach (var theme in game.Data.CurrentJourneyScriptable.themes)
        {
            if (theme is MonthlyJourneyTheme month)
            {
                game.Calendar.Now = TestCalendar.At($"2026-{month.monthNumber}-01 12:00");
                game.Frame();
            }
            var before = results.Count;
            for (var index = 0; index < theme.levels.Count; index++)
            {
                if (number++ % Every == 0)
                {
                    game.Open(new LevelInformation(theme.journeyId, index));
                    var player = new AutoPlayer(game, Seed * 1000 + number);
                    results.Add(player.Play(framesBetweenTaps: 1 + number % 12));
                    // Tiles come in threes, jokers or not, so a won level leaves none over.
                    Assert.Equal(results[^1], game.BarTiles.All(tile => tile.GetToBeRemoved()));
                }
            }
            Console.WriteLine(
                $"{theme.journeyId}: {results.Skip(before).Count(won => won)} of {results.Count - before} won");
        }
        Assert.InRange(results.Count(won => won), results.Count / 3, results.Count);
    }
}
