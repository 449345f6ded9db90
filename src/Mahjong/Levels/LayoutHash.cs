/*
 * Joins layers, boundaries and settings into one text and hashes it, for Level and DatabaseLevel
 * alike. Saved boards store the code, so changing the text's order, its number formats or the
 * arithmetic breaks their match.
 */
using System.Security.Cryptography;
using System.Text;

namespace Mahjong;

/// <summary>The identity of a layout, the same in every run and build.</summary>
internal static class LayoutHash
{
    public static string TextOf(List<Layer> layers, LevelBoundaries boundaries, TileSettings? tileSettings) =>
        string.Concat(layers.Select(layer => layer.GetHashString()))
        + boundaries.GetHashString()
        + tileSettings?.GetHashString();

    public static int CodeOf(string text)
    {
        // Overflow must wrap here, even in a checked build.
        unchecked
        {
            var even = 5381;
            var odd = even;
            for (var i = 0; i < text.Length; i += 2)
            {
                // For "A", 5381 * 33 is 177573, and XOR with 65 gives 177636.
                even = (even * 33) ^ text[i];
                if (i + 1 < text.Length)
                {
                    odd = (odd * 33) ^ text[i + 1];
                }
            }
            return even + odd * 1566083941;
        }
    }
}

public static class StringExtensions
{
    /// <summary>64 lowercase hexadecimal digits.</summary>
    public static string GenerateSHA256Hash(this string text) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
