namespace Mahjong;

/// <summary>
/// A subtractive generator after Knuth. The seeds stored with the levels were chosen by playing the deals of exactly
/// this sequence, so no number of it may ever change.
/// </summary>
public sealed class SeededGenerator
{
    private const int Largest = int.MaxValue;
    private const int FirstSeed = 161803398;
    private const int TableSize = 55;

    /// <summary>Entry 0 is never used.</summary>
    private readonly int[] table = new int[TableSize + 1];
    private int next;
    private int nextSubtracted = 21;

    /// <summary>A seed and its negative give the same sequence.</summary>
    public SeededGenerator(int seed)
    {
        var current = FirstSeed - (seed == int.MinValue ? Largest : Math.Abs(seed));
        table[TableSize] = current;
        var following = 1;
        for (var i = 1; i < TableSize; i++)
        {
            var place = 21 * i % TableSize;
            table[place] = following;
            following = Wrap(current - following);
            current = table[place];
        }
        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i <= TableSize; i++)
            {
                table[i] = Wrap(unchecked(table[i] - table[1 + (i + 30) % TableSize]));
            }
        }
    }

    /// <summary>A number from 0 to 2147483646.</summary>
    public int Sample()
    {
        next = Step(next);
        nextSubtracted = Step(nextSubtracted);
        var sample = unchecked(table[next] - table[nextSubtracted]);
        if (sample == Largest)
        {
            sample--;
        }
        return table[next] = Wrap(sample);

        static int Step(int index) => index == TableSize ? 1 : index + 1;
    }

    /// <summary>A number from 0 up to, but not including, the limit.</summary>
    public int Next(int limit)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(limit);
        return (int)(Sample() * (1.0 / Largest) * limit);
    }

    private static int Wrap(int value) => value < 0 ? value + Largest : value;
}
