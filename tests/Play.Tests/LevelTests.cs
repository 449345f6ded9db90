using Mahjong;

namespace PlayTests;

public class LevelTests
{
    /// <summary>Every how many levels one is played; PLAY_EVERY=1 plays them all.</summary>
    private static readonly int Every = int.Parse(Environment.GetEnvironmentVariable("PLAY_EVERY") ?? "15");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_level_comes_to_an_end(bool inJourney)
    {
        using var game = new PlayedGame();
        game.WaitForLevel();
        game.Data.ChangeGameMode(inJourney);
        var themes = inJourney ? [game.Data.monthlyJourney.GetCurrentJourney()] : game.Data.mainJourney.themes;
        var levels = themes.SelectMany(
            theme => theme.levels.Select((_, index) => new LevelInformation(theme.journeyId, index))).ToArray();
        var won = 0;
        var played = 0;
        for (var i = 0; i < levels.Length; i += Every)
        {
            game.Open(levels[i]);
            won += game.Play(new AutoPlayer(game, i)) ? 1 : 0;
            played++;
        }
        Console.WriteLine($"{won} of {played} levels won");
        Assert.InRange(won, played / 3, played);
    }
}
