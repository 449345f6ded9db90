using System.Buffers.Binary;
using System.Security.Cryptography;

namespace SeedTester;

/// <summary>Numbers that cannot be foretold. Each solver has a generator of its own.</summary>
/// <param name="fill">Another source of random bytes.</param>
public sealed class RandomGenerator(Action<byte[]>? fill = null)
{
    /// <summary>Asking for more at a time is not any faster.</summary>
    private const int BlockSize = 16 * 1024;

    private readonly Action<byte[]> fill = fill ?? (static bytes => RandomNumberGenerator.Fill(bytes));
    private readonly byte[] block = new byte[BlockSize];
    private int used = BlockSize;

    /// <summary>A number from the first up to, but not including, the second.</summary>
    public int Next(int minValue, int maxExclusiveValue)
    {
        if (minValue >= maxExclusiveValue)
        {
            throw new ArgumentOutOfRangeException(
                nameof(minValue), "minValue must be lower than maxExclusiveValue");
        }
        return (int)(minValue + (long)Draw((uint)((long)maxExclusiveValue - minValue)));
    }

    /// <summary>Draws so many numbers below the length of the counts, and counts how often each has come.</summary>
    public void Count(int draws, Span<int> counts)
    {
        for (; draws > 0; draws--)
        {
            counts[(int)Draw((uint)counts.Length)]++;
        }
    }

    public uint GetRandomUInt()
    {
        if (used == BlockSize)
        {
            fill(block);
            used = 0;
        }
        used += sizeof(uint);
        return BinaryPrimitives.ReadUInt32LittleEndian(block.AsSpan(used - sizeof(uint)));
    }

    private uint Draw(uint count)
    {
        if (count == 1)
        {
            return 0;
        }
        var limit = uint.MaxValue / count * count;
        uint number;
        do
        {
            number = GetRandomUInt();
        }
        while (number >= limit);
        return number % count;
    }
}
