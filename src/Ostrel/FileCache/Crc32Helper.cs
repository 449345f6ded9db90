/*
 * Computes a CRC-32 bit by bit, without a lookup table, and turns checksums into hexadecimal text
 * and back.
 */
using System.Globalization;
using System.Text;

namespace Ostrel;

/// <summary>The checksum that zip files use, of a text's UTF-8 bytes.</summary>
public static class Crc32Helper
{
    private const uint Polynomial = 0xEDB88320;

    public static uint ComputeHash(string text)
    {
        var hash = uint.MaxValue;
        foreach (var part in Encoding.UTF8.GetBytes(text))
        {
            hash ^= part;
            for (var bit = 0; bit < 8; bit++)
            {
                // The product is the polynomial when the bit shifted out is 1, else zero: 3
                // becomes 0xEDB88321, 2 becomes 1.
                hash = (hash >> 1) ^ ((hash & 1) * Polynomial);
            }
        }
        return ~hash;
    }

    public static string ComputeHexHash(string text) => ComputeHash(text).ToString("x");

    public static uint ParseUint(string hex) => uint.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
