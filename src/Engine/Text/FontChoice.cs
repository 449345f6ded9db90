using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <summary>
/// Chooses a font for each letter of a text. A script of which the text's own font lacks letters comes from another
/// font as a whole, and one such font serves for as much of the text as it can, so that words don't mix two looks.
/// </summary>
internal sealed class FontChoice
{
    private readonly Fonts fonts;
    private readonly HashSet<Script> foreignScripts = [];
    private readonly FontFace? fallback;

    public FontChoice(Fonts fonts, string text, FontFace own)
    {
        this.fonts = fonts;
        var lacking = new List<Rune>();
        foreach (var letter in text.EnumerateRunes())
        {
            if (!letter.IsAscii && !own.Has(letter))
            {
                lacking.Add(letter);
                if (FindScript(letter) is { } script && script != Script.Latin)
                {
                    foreignScripts.Add(script);
                }
            }
        }
        fallback = lacking.Count > 0 ? fonts.FindFallback(lacking) : null;
    }

    public FontFace Choose(Rune letter, FontFace own)
    {
        // Beside letters of another font, the own digits would be too low or too high.
        if (Rune.IsDigit(letter) && fallback is not null && fallback.Has(letter))
        {
            return fallback;
        }
        var isOwn = letter.IsAscii || own.Has(letter);
        if (isOwn && !(foreignScripts.Count > 0 && FindScript(letter) is { } script && foreignScripts.Contains(script)))
        {
            return own;
        }
        if (fallback is not null && fallback.Has(letter))
        {
            return fallback;
        }
        return isOwn ? own : fonts.FindFallback([letter]) ?? own;
    }

    /// <summary>The script of a letter; none for marks, digits and accents, which go with any.</summary>
    public static Script? FindScript(Rune letter)
    {
        var script = letter.IsAscii ? Script.Common : UnicodeFunctions.Default.GetScript(letter.Value);
        return script == Script.Common || script == Script.Inherited ? null : script;
    }
}
