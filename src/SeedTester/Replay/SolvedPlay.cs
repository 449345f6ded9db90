using System.Globalization;
using Engine;
using Mahjong;

namespace SeedTester;

/// <summary>A game that the solver has played.</summary>
/// <param name="LevelIndex">The level's place in the journey, counted from 0.</param>
/// <param name="Deal">How its board was dealt.</param>
/// <param name="PlayOrder">The unique ids of the played tiles.</param>
public sealed record SolvedPlay(int LevelIndex, SeedInformation Deal, IReadOnlyList<int> PlayOrder)
{
    /// <summary>Reads a file of <see cref="TesterPersistence.WriteSolvedLevelPlay"/>; any other is an error.</summary>
    public static SolvedPlay Read(string path)
    {
        if (Path.GetFileNameWithoutExtension(path).Split(',') is not [var hash, var seed, var uniqueTiles])
        {
            throw new InvalidDataException($"The name of {path} does not tell the level, the seed and the faces");
        }
        var levels = Game.Current.Assets.Get<MainJourney>().themes
            .SelectMany(theme => theme.levels.Zip(
                theme.levelsInJourney, (level, map) => Level.CreateLevelFromMap(level.Value, map)))
            .ToList();
        var index = levels.FindIndex(level => level.GetSHA256HashCode() == hash);
        return index >= 0
            ? new SolvedPlay(
                index, new SeedInformation(Number(uniqueTiles), Number(seed)),
                [.. File.ReadLines(path).Where(line => line.Length > 0).Select(Number)])
            : throw new InvalidDataException($"{path} was played on a level that the game has no more");

        int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new InvalidDataException($"{path} holds \"{text}\" where a number belongs");
    }
}
