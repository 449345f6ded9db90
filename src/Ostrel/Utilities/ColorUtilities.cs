/*
 * Packs colours into 32-bit numbers and back, and wraps texts in colour tags. The named colours
 * are unpacked once by HexToColor, and the text extensions pass them to UiUtilities.ColoredText.
 * That method comes back here for Encode32, which packs the colour with ColorToInt and writes it
 * as hexadecimal digits.
 */
using Engine;

namespace Ostrel;

/// <summary>The colours of developer texts, and colours as 32-bit numbers (RRGGBBAA).</summary>
public static class ColorUtilities
{
    public static readonly Color White = HexToColor(0xFFFFFFFF);
    public static readonly Color Yellow = HexToColor(0xFFFF62FF);
    public static readonly Color Green = HexToColor(0x61FF72FF);
    public static readonly Color Red = HexToColor(0xFF7862FF);
    public static readonly Color Cyan = HexToColor(0x6CFFFDFF);
    public static readonly Color Gray = HexToColor(0xC3C3C3FF);
    public static readonly Color Blue = HexToColor(0x5698FFFF);

    /// <summary>Pure green, whatever its name says: developer pages have always shown it so.</summary>
    public static readonly Color Magenta = HexToColor(0x00FF00FF);

    public static readonly Color YellowDark = HexToColor(0x7B7200FF);
    public static readonly Color GreenDark = HexToColor(0x00961AFF);
    public static readonly Color RedDark = HexToColor(0xBA0801FF);
    public static readonly Color CyanDark = HexToColor(0x008B91FF);

    public static string ToWhite(this string? text) => UiUtilities.ColoredText(text, White);

    public static string ToYellow(this string? text) => UiUtilities.ColoredText(text, Yellow);

    public static string ToGreen(this string? text) => UiUtilities.ColoredText(text, Green);

    public static string ToRed(this string? text) => UiUtilities.ColoredText(text, Red);

    public static string ToCyan(this string? text) => UiUtilities.ColoredText(text, Cyan);

    public static string ToGray(this string? text) => UiUtilities.ColoredText(text, Gray);

    public static string ToBlue(this string? text) => UiUtilities.ColoredText(text, Blue);

    public static string ToMagenta(this string? text) => UiUtilities.ColoredText(text, Magenta);

    public static string ToGreenDark(this string? text) => UiUtilities.ColoredText(text, GreenDark);

    public static string Encode32(Color color) => MathUtilities.DecimalToHex32(ColorToInt(color));

    public static string EncodeColor32(Color color) => Encode32(color);

    /// <summary>Parts outside of 0 to 1 spill into their neighbours.</summary>
    public static int ColorToInt(Color color) =>
        (ToByte(color.R) << 24) | (ToByte(color.G) << 16) | (ToByte(color.B) << 8) | ToByte(color.A);

    /// <summary>
    /// The cast keeps the bits and drops only the sign: White is -1 as an int and becomes
    /// 0xFFFFFFFF again.
    /// </summary>
    public static Color IntToColor(int color) => HexToColor((uint)color);

    /// <summary>
    /// Each shift brings one byte to the bottom, and the mask drops what lies above it. Red needs
    /// no mask, as an unsigned shift fills with zeros. 0x5698FFFF gives 86/255, 152/255, 1 and 1.
    /// </summary>
    public static Color HexToColor(uint color) => new(
        (color >> 24) / 255f, ((color >> 16) & 0xFF) / 255f, ((color >> 8) & 0xFF) / 255f, (color & 0xFF) / 255f);

    /// <summary>
    /// Rounding absorbs small float errors, so that n / 255f comes back as n where cutting could
    /// give n - 1. Nothing is clamped: a part of 2 gives 510, more than a byte holds.
    /// </summary>
    private static int ToByte(float part) => (int)MathF.Round(part * 255);
}
