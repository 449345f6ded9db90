using Engine;

namespace Mahjong;

public static class ListExtensions
{
    private static Random Rng => Game.Current.Random;

    /// <summary>
    /// Shuffles into the order that belongs to a seed. The seeds stored with the levels rely on every step, also on the
    /// one that is missing at the end: the first two entries are never exchanged last.
    /// </summary>
    public static void ShuffleWithSeed<T>(this IList<T> list, int seed)
    {
        var generator = new SeededGenerator(seed);
        for (var i = list.Count - 1; i > 1; i--)
        {
            var other = generator.Next(i + 1);
            (list[other], list[i]) = (list[i], list[other]);
        }
    }

    /// <summary>Shuffles by chance.</summary>
    public static void Shuffle<T>(this IList<T> list, int shuffleTimes)
    {
        for (var time = 0; time < shuffleTimes; time++)
        {
            for (var i = list.Count - 1; i > 0; i--)
            {
                var other = Rng.Next(i + 1);
                (list[other], list[i]) = (list[i], list[other]);
            }
        }
    }

    public static bool IsDifferent<T>(this IList<T> list, IList<T> other) => !list.SequenceEqual(other);
}
