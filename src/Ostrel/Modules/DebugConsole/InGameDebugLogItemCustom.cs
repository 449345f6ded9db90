/*
 * Builds one plate with a label and two buttons, which is filled anew for each message. Create
 * lays out the parts; Show then puts in the text, binds both buttons to that message and sizes the
 * plate. The buttons work with the message's full text, which is also the key under which the log
 * manager remembers suppressed errors.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>All of a message: its text, where it came from, and what a tester can do with it.</summary>
internal sealed class InGameDebugLogItemCustom(
    InGameDebugLogManagerCustom debugLogManager, Label text, Button suppressPopup, Button email) : Component
{
    private const float SideRoom = 24;
    private const float Inset = 64;
    private const float ButtonRoom = 116;

    /// <summary>More than anyone reads here; the e-mail has all.</summary>
    private const int MostLetters = 4000;

    public static InGameDebugLogItemCustom Create(UiRect rows, InGameDebugLogManagerCustom logs)
    {
        const float buttonWidth = 440;
        // The centre of the first button, 64 + 24 + 220 = 308, so that its left edge lines up with
        // the text at 88. The second one is centred at 308 + 440 + 12 = 760.
        const float buttonPlace = Inset + SideRoom + buttonWidth / 2;
        const float width = 1080 - 2 * SideRoom;
        var plate = rows.AddPart("well", Anchor.Top, 0, 0, width, 0, cornerScale: 0.7f, name: "Message").Rect;
        plate.Pivot = Anchor.Top;
        var style = Style.Body with
        {
            Size = 30,
            LineSpacing = 1.27f,
            Alignment = TextAlignment.TopLeft,
            Color = Look.Color("ink2"),
            ShrinkTo = 1,
        };
        var text = plate.AddLabel("", style, Anchor.Center, 0, 0, 0, 0);
        text.IsRich = false;
        var suppress = AddButton(buttonPlace, "Suppress Popup");
        return plate.Object.Add(
            new InGameDebugLogItemCustom(logs, text, suppress, AddButton(buttonPlace + buttonWidth + 12, "Email")));

        Button AddButton(float x, string words)
        {
            const float height = 84;
            var button = plate.AddButton("quiet", null, null, Anchor.BottomLeft, x, 62, buttonWidth, height, words);
            button.Object.Get<Image>()!.CornerScale = 0.75f;
            return button;
        }
    }

    /// <summary>Takes up a message.</summary>
    /// <param name="entry">The message.</param>
    /// <param name="top">Stays free for the line that shows it in the list.</param>
    /// <returns>The height that it needs below that.</returns>
    public float Show(LogEntry entry, float top)
    {
        var log = entry.FullText;
        // When the row in the list already holds the whole text, only the trace is shown here, so
        // that nothing is read twice.
        var shown = LogRow.Holds(entry.Text) ? entry.StackTrace : log;
        text.Text = shown.Length > MostLetters ? shown[..MostLetters] + "…" : shown;
        CheckSuppressionParameters(log);
        email.Clicked = () => EmailTo(log);
        // Takes off the same margins as the Stretch below, 88 on the left and 24 on the right.
        // Were they to differ, the text would wrap otherwise than it was measured.
        var width = Object.Rect!.Width - Inset - 2 * SideRoom;
        var height = text.GetPreferredHeight(width) + ButtonRoom + SideRoom;
        Object.Rect.SizeDelta = Object.Rect.SizeDelta with { Y = top + height };
        text.Rect.Stretch(Inset + SideRoom, ButtonRoom, SideRoom, top + 8);
        return height;
    }

    /// <summary>
    /// The handler keeps the state read here, so after each tap this method runs again to change
    /// the words on the button and bind the opposite action.
    /// </summary>
    private void CheckSuppressionParameters(string log)
    {
        var isSuppressed = debugLogManager.CheckIfSuppressed(log);
        suppressPopup.Object.GetAll<Label>().First().Text = isSuppressed ? "Disclose Popup" : "Suppress Popup";
        suppressPopup.Clicked = () =>
        {
            if (isSuppressed)
            {
                debugLogManager.RemoveFromSuppressedLogs(log);
            }
            else
            {
                debugLogManager.AddToSuppressedLogs(log);
            }
            CheckSuppressionParameters(log);
        };
    }

    private static void EmailTo(string log)
    {
        // Without a company name the subject just has a gap, and without a config the address
        // stays empty.
        var company = AppDeclinationManager.AppDeclination?.CompanyName;
        Native.OpenNativeEmailComposer(
            OstrelConfig.Instance?.TestersEmail ?? "", $"{Game.App.ProductName} {company} {Game.App.Version}", log);
    }
}
