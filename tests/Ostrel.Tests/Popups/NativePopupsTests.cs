/*
 * Drives the notice, question and input dialogs of NativePopups from the game to the phone and
 * back. A test opens a popup, reads or answers the PhoneDialog on top of the screen and then runs
 * a frame, since the chosen action does not run before that. The TestGame and the answers are
 * fields, and xUnit makes a new instance of the class for each test, so no answer carries over.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class NativePopupsTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> answers = [];

    /// <summary>
    /// Fails the test unless a dialog is on top, so a missing popup shows up here and not as a null
    /// later.
    /// </summary>
    private static PhoneDialog Dialog => Assert.IsType<PhoneDialog>(Device.Current.Screen.Top);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_plain_notice_has_no_title_and_one_button_that_only_closes_it()
    {
        NativePopups.Notify("Saved.");
        Assert.Equal(("", "Saved.", "OK", null, null), TextsOf(Dialog));
        Dialog.ChoosePositive();
        game.Frame();
        Assert.Null(Device.Current.Screen.Top);
    }

    [Fact]
    public void A_question_runs_the_action_of_the_button_that_was_pressed_on_the_phones_thread()
    {
        Ask();
        Assert.Equal(("Title", "Message?", "Yes", "No", null), TextsOf(Dialog));
        // The proxies that listen for the answer are filtered out, as the test has nothing to
        // compare them with. The last null is the absent third button.
        Assert.Equal(
            [NativeAndroid.EngineActivity, "Title", "Message?", "Yes", "No", null],
            Device.Current.Calls.Named("showAlert").Single().Arguments.Where(argument => argument is not JavaProxy));
        Dialog.ChooseNegative();
        Assert.Empty(answers);
        game.Frame();
        Ask();
        Dialog.ChoosePositive();
        game.Frame();
        Assert.Equal(["no on Phone", "yes on Phone"], answers);

        NativePopups.Question("", "", "Yes", () => answers.Add("never"), "No", null);
        // Going back chooses neither button, so the count stays at the 2 earlier answers.
        Dialog.GoBack();
        game.Frame();
        Assert.Equal(2, answers.Count);

        void Ask() => NativePopups.Question(
            "Title", "Message?", "Yes", () => answers.Add("yes on " + Thread.CurrentThread.Name),
            "No", () => answers.Add("no on " + Thread.CurrentThread.Name));
    }

    [Theory]
    [InlineData("com.example.app")]
    [InlineData("")]
    public void What_was_entered_arrives_as_it_is(string text)
    {
        NativePopups.Input("Title", "Message", "Hint", "Go", answers.Add, "Cancel", null);
        Assert.Equal("Hint", Dialog.InputHint);
        Dialog.ChoosePositive(text);
        game.Frame();
        Assert.Equal([text], answers);
    }

    [Fact]
    public void A_notice_that_follows_another_answers_once()
    {
        Show(1);
        for (var i = 1; i <= 5; i++)
        {
            Assert.Equal($"{i}", Dialog.Message);
            Dialog.ChoosePositive();
            game.Frame();
        }
        Assert.Equal(["1", "2", "3", "4", "5"], answers);

        void Show(int number) => NativePopups.Notify("", $"{number}", "OK", () =>
        {
            answers.Add($"{number}");
            if (number < 5)
            {
                // The next notice opens from inside the answer to the previous one, so an answer
                // delivered twice would show as a repeated number.
                Show(number + 1);
            }
        });
    }

    private static (string, string, string, string?, string?) TextsOf(PhoneDialog dialog) =>
        (dialog.Title, dialog.Message, dialog.PositiveText, dialog.NegativeText, dialog.NeutralText);
}
