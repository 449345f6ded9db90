using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;

namespace PlayTests;

public class TranslationTests
{
    /// <summary>Pixels that rounding and swashes may take.</summary>
    private const float Tolerance = 2;

    public static TheoryData<string> Screens =>
        [.. SceneList.Names.Where(name => !name.StartsWith("gallery", StringComparison.Ordinal))];

    [Theory]
    [MemberData(nameof(Screens))]
    public void Every_text_has_room_in_all_languages(string screen)
    {
        const double secondsToRest = 4;
        const double frameLength = 0.1;
        using var game = new TestGame(() => SceneList.Create(screen).Build(), OstrelStart.Hooks);
        for (var seconds = 0.0; seconds < secondsToRest; seconds += frameLength)
        {
            game.Game.Step(frameLength);
        }
        var cramped = new List<string>();
        foreach (var language in LocalizationController.GetSupportedLanguages())
        {
            LocalizationController.ChangeLanguageWithoutSave(language);
            game.Frame();
            cramped.AddRange(game.Game.Scenes.FindAll<Label>().Where(IsCramped).Select(label =>
                $"{language}: {label.Text} ({label.Layout.Size} in {label.Rect.Size})"));
        }
        Assert.Empty(cramped);
    }

    private static bool IsCramped(Label label)
    {
        if (!label.IsRunning || label.Text.Length == 0)
        {
            return false;
        }
        var (text, room) = (label.Layout.Size, label.Rect);
        var left = Vector2.Transform(room.Rect.Position, room.ToDisplay).X;
        var right = Vector2.Transform(room.Rect.Position + room.Size, room.ToDisplay).X;
        return text.X > room.Width + Tolerance || text.Y > room.Height + Tolerance
            || left < 0 || right > Game.Current.Display.Width;
    }
}
