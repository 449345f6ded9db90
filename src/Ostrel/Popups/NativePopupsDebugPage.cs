/*
 * Opens native dialogs from debug buttons and shows in two rows what came back. Answers to the
 * notices and the question pass through Answer, which moves to the main thread before it touches
 * the fields that the rows read. The notice test is a chain: each answer adds its digit to the sum
 * and opens the next notice. The input test goes its own way and shows the entered text in a
 * further notice.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows each kind of dialog, and proves that every answer comes exactly once.</summary>
public sealed class NativePopupsDebugPage : DebugMenuPage
{
    private const int Notices = 5;

    /// <summary>What <see cref="sum"/> is when each notice was answered once.</summary>
    private const int WholeSum = 11111;

    private string response = "";
    private int responses;

    /// <summary>One digit counts the answers of each notice; none before the test.</summary>
    private int? sum;

    public override string PageTitle => "Native Popups";

    protected override void AddRows()
    {
        AddText("Last Response", () => response);
        AddText("Test 5 Popups", GetTestStatus);
        AddButton("Notify", Notify);
        AddButton("Question", AskQuestion);
        AddButton("Test 5 Notices", TestNotices);
        AddButton("Test Input", () => TestInput().FireAndForget());
    }

    private void Notify() => NativePopups.Notify(
        "Notify Title", "Notify Message Notify Message Notify Message Notify Message", "OK", Answer("Notify OK"));

    private void AskQuestion() => NativePopups.Question(
        "Question Title", "Question Message Question Message Question Message Question Message",
        "YES", Answer("Question YES"), "NO", Answer("Question NO"));

    /// <summary>
    /// Zero in place of null marks the test as started. It is also needed for counting, since
    /// adding a digit to null leaves null.
    /// </summary>
    private void TestNotices()
    {
        (sum, responses) = (0, 0);
        ShowNotice(number: 1, digit: 1);
    }

    /// <summary>
    /// Notices 1 to 5 add 1, 10, 100, 1000 and 10000, which makes 11111. If the last one answered
    /// twice, the sum would be 21111 and show which notice it was.
    /// </summary>
    private void ShowNotice(int number, int digit) => NativePopups.Notify(
        $"Notify {number} Title", $"Notify {number} Message", "OK", Answer($"Notify {number} OK", () =>
        {
            sum += digit;
            responses++;
            if (number < Notices)
            {
                ShowNotice(number + 1, digit * 10);
            }
        }));

    /// <summary>
    /// This result does not pass through Answer, so the last response and the test's counts stay as
    /// they are.
    /// </summary>
    private static async Task TestInput()
    {
        var text = await Ask("Input Title", "Input Message Input Message Input Message", "Input hint", "OK");
        NativePopups.Notify($"You entered: {text}");
    }

    /// <summary>
    /// Builds a callback and runs nothing yet. The response is set before the follow-up, which runs
    /// in the same turn on the main thread.
    /// </summary>
    private Action Answer(string text, Action? then = null) => () => ThreadManager.Instance.RunOnMainThread(() =>
    {
        response = text;
        then?.Invoke();
    });

    /// <summary>
    /// The order of the cases matters: the sum is judged only once five answers are in. After three
    /// good answers the row shows 3 / 5 and the sum 111.
    /// </summary>
    private string GetTestStatus()
    {
        var told = $"\nSum {$"{sum}".ToWhite().Bold()}";
        return sum is null ? "Not Started"
            : responses < Notices ? $"Responses {$"{responses}".ToWhite().Bold()} / {Notices}{told}".ToGray()
            : sum == WholeSum ? "SUCCESS".ToGreen().Bold()
            : ("FAILURE".ToRed().Bold() + told).ToGray();
    }
}
