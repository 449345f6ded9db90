using System.Globalization;
using ICU4N.Text;

namespace Engine;

/// <summary>How well a line may end before a letter. The best place wins, and of equal ones the last.</summary>
internal enum LineBreak : byte
{
    /// <summary>Inside a letter: before an accent, say.</summary>
    None,

    /// <summary>Inside a word: only when the word alone is wider than the line.</summary>
    Letter,

    /// <summary>Between Korean syllables, which readers accept but like less than a space.</summary>
    Syllable,

    Word,
}

/// <summary>Finds where lines may end, in texts without spaces too: Thai words come from a dictionary, Chinese and
/// Japanese letters part anywhere but before closing marks.</summary>
internal static class LineBreaks
{
    private static readonly Lock Gate = new();

    // Its tables take a tenth of a second to read, so this starts when the first game does.
    private static readonly Task<BreakIterator> Rules =
        Task.Run(() => BreakIterator.GetLineInstance(CultureInfo.InvariantCulture));

    /// <summary>Begins to read the tables on another thread.</summary>
    public static void Prepare() => _ = Rules;

    /// <summary>For each letter how well a line may end before it.</summary>
    public static LineBreak[] Find(string text)
    {
        var breaks = new LineBreak[text.Length];
        for (var at = 0; at < text.Length; at += StringInfo.GetNextTextElementLength(text.AsSpan(at)))
        {
            breaks[at] = LineBreak.Letter;
        }
        lock (Gate)
        {
            var rules = Rules.GetAwaiter().GetResult();
            rules.SetText(text);
            for (var at = rules.Next(); at != BreakIterator.Done && at < text.Length; at = rules.Next())
            {
                breaks[at] = IsHangul(text[at - 1]) && IsHangul(text[at]) ? LineBreak.Syllable : LineBreak.Word;
            }
        }
        return breaks;
    }

    private static bool IsHangul(char letter) => letter is >= '\uAC00' and <= '\uD7A3';
}
