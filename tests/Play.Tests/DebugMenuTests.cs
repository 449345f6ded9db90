using Engine;
using Ostrel.DebugSystem;
using Control = Engine.Control;

namespace PlayTests;

public sealed class DebugMenuTests
{
    /// <summary>What buttons say that end or break the game on purpose, or log an error that tells why they do
    /// nothing.</summary>
    private static readonly string[] Dangerous =
        ["Crash", "Array Out Of Bounds", "Throw New Exception", "Force Trigger Event"];

    public static TheoryData<string> Pages => [.. DebugMenuSystem.PageTitles, "Simulation"];

    /// <summary>Finds the pages by itself, and fails when one logs an error or has a text that is too long.</summary>
    [Theory]
    [MemberData(nameof(Pages))]
    public void Every_button_of_the_page_can_be_pressed(string page)
    {
        using var game = new PlayedGame().WaitForLevel();
        var pressed = new HashSet<string>();
        while (Open().FirstOrDefault(control => pressed.Add(NameOf(control))) is { } control)
        {
            Use(control);
            game.Run(0.5);
            AnswerPhone(game);
        }

        IEnumerable<Control> Open()
        {
            DebugMenuSystem.Instance.OpenPage(page);
            game.Run(0.1);
            var place = game.Game.Scenes.FindAll<DebugMenuPage>().Single(open => open.IsRunning).Object;
            Assert.All(place.GetAll<Label>().Where(label => label.IsRunning), AssertFits);
            return place.GetAll<Control>().Where(control => control.CanInteract && control is not Scrollbar
                && !Array.Exists(Dangerous, NameOf(control).StartsWith));
        }
    }

    private static void Use(Control control)
    {
        switch (control)
        {
            case Button button:
                button.Click();
                break;
            case Toggle toggle:
                toggle.IsOn = !toggle.IsOn;
                toggle.IsOn = !toggle.IsOn;
                break;
            case DropDown choice:
                for (var i = choice.Options.Count - 1; i >= 0; i--)
                {
                    choice.Value = i;
                }
                break;
            case TextField field:
                field.Text = "-1e999 {0} <b>";
                field.Submitted?.Invoke();
                break;
        }
    }

    /// <summary>Says yes to whatever the phone asks, and closes what it shows.</summary>
    private static void AnswerPhone(PlayedGame game)
    {
        const int most = 100;
        for (var i = 0; i < most && game.Game.PhoneLayer.IsShowing; i++)
        {
            game.Game.PhoneLayer.Canvas.Object.GetAll<Button>().LastOrDefault(button => button.CanInteract)?.Click();
            game.Run(0.5);
        }
    }

    /// <summary>What stands on the control, or else beside it.</summary>
    private static string NameOf(Control control)
    {
        var place = control is Button ? control.Object : control.Object.Parent!;
        return place.GetAll<Label>().FirstOrDefault()?.PlainText ?? control.Object.Name;
    }

    private static void AssertFits(Label label)
    {
        var room = (label.Object.GetFromParents<Control>()?.Object.Rect ?? label.Rect).Width;
        Assert.True(label.Layout.Size.X <= room + 1, $"\"{label.PlainText}\" is too long");
    }
}
