using System.Globalization;
using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Cuts a text into pieces that each have one look, font, script and direction, and shapes them.</summary>
internal sealed class TextShaper
{
    private readonly string text;
    private readonly byte[]? levels;
    private readonly FontChoice choice;
    private readonly List<TextPiece> pieces = [];

    private TextShaper(string text, FontChoice choice)
    {
        this.text = text;
        this.choice = choice;
        levels = WritingDirection.FindLevels(text);
    }

    /// <summary>Shapes a text in the font of this name; what no font can show is left out.</summary>
    public static IReadOnlyList<TextPiece> Shape(Fonts fonts, RichText text, string font)
    {
        if (fonts.Find(font, false, out _) is not { } main)
        {
            return [];
        }
        var shaper = new TextShaper(text.Plain, new FontChoice(fonts, text.Plain, main));
        foreach (var span in text.Spans)
        {
            shaper.AddPieces(span, fonts.Find(font, span.IsBold, out var isThickened)!, isThickened);
        }
        return shaper.pieces;
    }

    private void AddPieces(TextSpan span, FontFace own, bool isThickened)
    {
        for (var start = span.Start; start < span.End;)
        {
            if (text[start] == '\n')
            {
                start++;
                continue;
            }
            var level = levels?[start] ?? 0;
            var (end, face) = FindPiece(start, span.End, own);
            pieces.Add(new TextPiece(start, end, span, face, isThickened || (span.IsBold && face != own), level,
                face.Shape(text.AsSpan(start..end), level % 2 == 1)));
            start = end;
        }
    }

    /// <summary>Finds how far the text keeps the font, script and direction that it has at a letter.</summary>
    private (int End, FontFace Face) FindPiece(int start, int limit, FontFace own)
    {
        var isSpace = text[start] == ' ';
        var face = choice.Choose(LetterAt(start), own);
        var script = default(Script?);
        var end = start;
        while (end < limit && text[end] != '\n' && text[end] == ' ' == isSpace && levels?[end] == levels?[start])
        {
            var letter = LetterAt(end);
            var itsScript = FontChoice.FindScript(letter) ?? script;
            if ((script is not null && itsScript != script) || choice.Choose(letter, own) != face)
            {
                break;
            }
            script = itsScript;
            end += StringInfo.GetNextTextElementLength(text.AsSpan(end..limit));
        }
        return (end, face);
    }

    private Rune LetterAt(int at) => Rune.TryGetRuneAt(text, at, out var letter) ? letter : Rune.ReplacementChar;
}
