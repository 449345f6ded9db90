/*
 * Builds each player-facing screen once, then switches it through the supported languages and
 * collects layout faults: text larger than its box, text beyond the sides of the display, and
 * texts that overlap. Faults are gathered as strings and asserted at the end, so one failing run
 * names every bad label in every language.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;

namespace PlayTests;

public class TranslationTests
{
    /// <summary>Pixels that rounding and swashes may take.</summary>
    private const float Tolerance = 2;

    /// <summary>What only developers and testers see is in English.</summary>
    public static TheoryData<string> Screens =>
        [.. SceneList.Names.Where(name => name.Split('-')[0] is not ("gallery" or "debug"))];

    [Theory]
    [MemberData(nameof(Screens))]
    public void Every_text_has_room_in_all_languages(string screen)
    {
        using var game = new TestGame(() => SceneList.Create(screen).Build(), ReturningPlayer.Hooks);
        game.Rest();
        var faults = new List<string>();
        foreach (var language in LocalizationController.GetSupportedLanguages())
        {
            LocalizationController.ChangeLanguageWithoutSave(language);
            // The labels are measured only after a frame has run in the new language.
            game.Frame();
            var labels = game.Game.Scenes.FindAll<Label>()
                .Where(label => label.IsRunning && label.PlainText.Length > 0
                    && label.Object.GetFromParents<Viewport>() is null)
                .ToList();
            faults.AddRange(labels.Where(IsCramped).Select(label => $"{language}: no room for {label.Text}"));
            // Pairs each label only with those after it, so A, B and C give AB, AC and BC, and no
            // label meets itself.
            faults.AddRange(
                from first in labels
                from second in labels.SkipWhile(label => label != first).Skip(1)
                where first.Rect.Canvas == second.Rect.Canvas && Touch(AreaOf(first), AreaOf(second))
                select $"{language}: {first.Text} touches {second.Text}");
        }
        Assert.Empty(faults);
    }

    private static bool IsCramped(Label label)
    {
        var area = AreaOf(label);
        return label.Layout.Size.X > label.Rect.Width + Tolerance || label.Layout.Size.Y > label.Rect.Height + Tolerance
            || area.XMin < 0 || area.XMax > Game.Current.Display.Width;
    }

    /// <summary>
    /// The overlap must exceed the tolerance in both directions; boxes that share an edge or a
    /// two-pixel strip do not count.
    /// </summary>
    private static bool Touch(Rect first, Rect second) =>
        first.Intersect(second) is { Width: > Tolerance, Height: > Tolerance };

    /// <summary>The part of the display that the letters take.</summary>
    private static Rect AreaOf(Label label)
    {
        // Column and row of the alignment become 0, 0.5 or 1: value 5 gives column 2 and row 1,
        // hence (1, 0.5), so the text ends at XMax, halfway up.
        var freeShare = new Vector2((int)label.Style.Alignment % 3, (int)label.Style.Alignment / 3) / 2;
        var (room, text) = (label.Rect.Rect, label.Layout.Size);
        var corner = new Vector2(
            room.XMin + (room.Width - text.X) * freeShare.X, room.YMax - text.Y - (room.Height - text.Y) * freeShare.Y);
        return Rect.FromCorners(
            Vector2.Transform(corner, label.Rect.ToDisplay), Vector2.Transform(corner + text, label.Rect.ToDisplay));
    }
}
