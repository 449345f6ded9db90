namespace Engine;

/// <summary>Letters that are shaped together: a word of one look, font, script and direction, or spaces.</summary>
internal sealed record TextPiece(
    int Start, int End, TextSpan Span, FontFace Face, bool IsThickened, byte Level, ShapedWord Word)
{
    public bool IsSpace => Word.Ink.Width <= 0;

    /// <summary>The part of this piece that lies between two places of the text.</summary>
    public TextPiece Cut(string text, int start, int end)
    {
        if (start <= Start && end >= End)
        {
            return this;
        }
        (start, end) = (Math.Max(start, Start), Math.Min(end, End));
        return this with { Start = start, End = end, Word = Face.Shape(text.AsSpan(start..end), Level % 2 == 1) };
    }
}
