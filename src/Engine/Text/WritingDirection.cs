/*
 * Computes for each char of a text the level by which TextShaper cuts pieces and TextLayout orders
 * them within a line. FindLevels treats each line as a paragraph of its own, and FillParagraph
 * takes the paragraph's direction from its first strong letter. An array of kinds, one for each
 * char, is then rewritten in place by ResolveNumbers, ResolveBrackets and ResolveNeutral. They
 * must run in this order, as each relies on the kinds that the one before has left, and the final
 * kinds translate directly into levels 0 to 2.
 */
using ICU4N;
using ICU4N.Globalization;

namespace Engine;

/// <summary>
/// Tells which letters of a text run from right to left, by the rules of the Unicode standard for mixed directions.
/// Each letter gets a level: even ones run to the right, odd ones to the left, higher ones lie inside lower ones.
/// </summary>
internal static class WritingDirection
{
    private const UCharacterDirection L = UCharacterDirection.LeftToRight;
    private const UCharacterDirection R = UCharacterDirection.RightToLeft;
    private const UCharacterDirection Al = UCharacterDirection.RightToLeftArabic;
    private const UCharacterDirection En = UCharacterDirection.EuropeanNumber;
    private const UCharacterDirection An = UCharacterDirection.ArabicNumber;
    private const UCharacterDirection Et = UCharacterDirection.EuropeanNumberTerminator;
    private const UCharacterDirection Neutral = UCharacterDirection.OtherNeutral;
    /// <summary>
    /// Each opening bracket has an even index and its closing one follows directly; ResolveBrackets
    /// counts on this.
    /// </summary>
    private const string Brackets = "()[]{}";

    /// <summary>The level of each letter; null when the whole text runs to the right.</summary>
    public static byte[]? FindLevels(string text)
    {
        var letters = text.AsSpan();
        // Without a char from these ranges, which hold Hebrew, Arabic and their presentation
        // forms, no work is done; callers read null as level 0 everywhere.
        if (!letters.ContainsAnyInRange('\u0590', '\u08FF') && !letters.ContainsAnyInRange('\uFB1D', '\uFEFC'))
        {
            return null;
        }
        var levels = new byte[text.Length];
        // The line breaks themselves lie outside the ranges and keep level 0.
        foreach (var line in letters.Split('\n'))
        {
            FillParagraph(letters[line], levels.AsSpan()[line]);
        }
        return levels;
    }

    private static void FillParagraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = new UCharacterDirection[text.Length];
        for (var i = 0; i < kinds.Length; i++)
        {
            kinds[i] = UChar.GetDirection(text[i]);
        }
        // If no letter has a direction, as in "12 + 3", Find returns the enum's default, which is
        // neither R nor Al, and the line runs to the right.
        var first = Array.Find(kinds, kind => kind is L or R or Al);
        var isLeft = first is R or Al;
        var own = isLeft ? R : L;
        ResolveNumbers(kinds, own);
        ResolveBrackets(text, kinds, own);
        ResolveNeutral(kinds, own);
        for (var i = 0; i < kinds.Length; i++)
        {
            // No neutral kind is left here. Level 2 goes to numbers that did not become L, and to
            // left-to-right words in a right-to-left line: they are reversed once alone and once
            // with their surroundings, and so read forwards again.
            levels[i] = (kinds[i], isLeft) switch
            {
                (L, false) => 0,
                (R, _) => 1,
                _ => 2,
            };
        }
    }

    /// <summary>Leaves only left, right, the two kinds of number, and neutral.</summary>
    private static void ResolveNumbers(UCharacterDirection[] kinds, UCharacterDirection own)
    {
        // At the start of a line its own direction stands in for the missing letter before.
        var (before, strong) = (own, own);
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is UCharacterDirection.DirNonSpacingMark or UCharacterDirection.BoundaryNeutral)
            {
                // A combining mark goes with the letter it sits on, or else the two would get
                // different levels and be shaped apart.
                kinds[i] = before;
            }
            if (kinds[i] is L or R or Al)
            {
                strong = kinds[i];
            }
            else if (kinds[i] == En && strong == Al)
            {
                // European digits after an Arabic letter act as Arabic numbers. This needs Al,
                // which the last loop merges into R.
                kinds[i] = An;
            }
            before = kinds[i];
        }
        for (var i = 1; i < kinds.Length - 1; i++)
        {
            // One separator between two numbers of the same kind joins them, as in "1,000"; a plus
            // or minus does so only between European ones. In "1,,2" both commas stay apart and
            // become neutral below.
            if (kinds[i - 1] == kinds[i + 1]
                && ((kinds[i - 1] is En or An && kinds[i] == UCharacterDirection.CommonNumberSeparator)
                    || (kinds[i - 1] == En && kinds[i] == UCharacterDirection.EuropeanNumberSeparator)))
            {
                kinds[i] = kinds[i - 1];
            }
        }
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Et)
            {
                var end = i;
                while (end < kinds.Length && kinds[end] == Et)
                {
                    end++;
                }
                // A whole run of signs such as "%" or "$" joins a European number on either side:
                // in "$$5" all three become En. Filling the run also keeps the loop from handling
                // it twice.
                var joins = (i > 0 && kinds[i - 1] == En) || (end < kinds.Length && kinds[end] == En);
                kinds.AsSpan(i..end).Fill(joins ? En : Neutral);
            }
        }
        // Starts over, since the first loop left the line's last strong letter here.
        strong = own;
        for (var i = 0; i < kinds.Length; i++)
        {
            kinds[i] = kinds[i] switch
            {
                L => L,
                R or Al => R,
                En => strong == L ? L : En,
                An => An,
                _ => Neutral,
            };
            strong = kinds[i] is L or R ? kinds[i] : strong;
        }
    }

    /// <summary>Gives both brackets of a pair one direction: the line's own, if anything inside has it.</summary>
    private static void ResolveBrackets(ReadOnlySpan<char> text, UCharacterDirection[] kinds, UCharacterDirection own)
    {
        // Indices of the brackets still open, the innermost on top.
        var open = new Stack<int>();
        var pairs = new List<(int Open, int Close)>();
        for (var i = 0; i < kinds.Length; i++)
        {
            var bracket = kinds[i] == Neutral ? Brackets.IndexOf(text[i]) : -1;
            if (bracket >= 0 && bracket % 2 == 0)
            {
                open.Push(i);
            }
            else if (bracket >= 0 && open.TryPeek(out var start) && text[start] == Brackets[bracket - 1])
            {
                pairs.Add((open.Pop(), i));
            }
        }
        // Pairs were found by their closing brackets, inner ones first. Outer ones must be settled
        // first, because an inner pair may look back at the outer opening bracket.
        foreach (var (start, end) in pairs.OrderBy(pair => pair.Open))
        {
            var inside = kinds.AsSpan((start + 1)..end);
            var other = own == L ? R : L;
            if (HasSide(inside, own))
            {
                kinds[start] = kinds[end] = own;
            }
            else if (HasSide(inside, other))
            {
                // Only the opposite direction is inside, so the text before decides: in a line
                // running to the right, Hebrew in brackets gives them R after Hebrew and L after
                // Latin. A pair with neither side inside stays neutral.
                var before = kinds.AsSpan(..start).LastIndexOfAnyExcept(Neutral);
                kinds[start] = kinds[end] = before >= 0 ? SideOf(kinds[before]) : own;
            }
        }
    }

    private static void ResolveNeutral(UCharacterDirection[] kinds, UCharacterDirection own)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Neutral)
            {
                var end = i;
                while (end < kinds.Length && kinds[end] == Neutral)
                {
                    end++;
                }
                var before = i > 0 ? SideOf(kinds[i - 1]) : own;
                // The ends of the line count as its own direction. Between two Hebrew words a
                // space becomes R; between a Latin and a Hebrew word it takes the line's
                // direction.
                var after = end < kinds.Length ? SideOf(kinds[end]) : own;
                kinds.AsSpan(i..end).Fill(before == after ? before : own);
            }
        }
    }

    private static bool HasSide(ReadOnlySpan<UCharacterDirection> kinds, UCharacterDirection side)
    {
        foreach (var kind in kinds)
        {
            // Neutral must be ruled out first, as SideOf would call it R.
            if (kind != Neutral && SideOf(kind) == side)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Numbers count as right-to-left text for what stands beside them.</summary>
    private static UCharacterDirection SideOf(UCharacterDirection kind) => kind == L ? L : R;
}
