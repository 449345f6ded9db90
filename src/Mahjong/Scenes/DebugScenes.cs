/*
 * Lists named states that bring up the developers' menu, its pages, a dialog and the log. An entry
 * pairs a name with an action that runs only when the state is shown, and the page entries are
 * derived from DebugMenuSystem.PageTitles, so a title such as "Cloud Save" becomes
 * "debug-cloud-save".
 */
using Engine;
using Ostrel;
using Ostrel.DebugSystem;

namespace Mahjong;

/// <summary>Each page of the developers' menu, and the log.</summary>
internal sealed class DebugScenes : ScreenScenes
{
    private const string SampleError = "This is how an error looks";

    public override IEnumerable<ScreenState> States =>
    [
        new("debug-menu", _ =>
        {
            // The menu has to be open before its button can be found.
            DebugMenuSystem.Instance.OpenMenu();
            Game.Current.Scenes.FindAll<Button>().Find(button => button.Object.Name == "menu")!.Click();
        }),
        new("debug-alert", _ => EditorUiDialog.Alert("Title", "What there is to say", ("OK", null), ("Cancel", null))),
        new("debug-log-popup", _ => LogSomeErrors()),
        new("debug-log", _ =>
        {
            // Logged first, because the entry clicked below is found by its text, SampleError. If
            // no label has it, nothing is clicked.
            LogSomeErrors();
            DebugConsoleManager.LogPopup?.PressedButton();
            Game.Current.Scenes.FindAll<Label>().Find(label => label.Text == SampleError)?
                .Object.GetFromParents<Button>()!.Click();
        }),
        new("debug-simulation", _ =>
        {
            // OpenPage looks for the title, so the page must be added first.
            SimulationPage.Add();
            DebugMenuSystem.Instance.OpenPage(SimulationPage.Title);
        }),
        .. DebugMenuSystem.PageTitles.Select(title => new ScreenState(
            $"debug-{title.ToLowerInvariant().Replace(' ', '-')}", _ => DebugMenuSystem.Instance.OpenPage(title))),
    ];

    private static void LogSomeErrors()
    {
        Game.Current.Log.Warning("The cloud has not answered for 10 seconds");
        Game.Current.Log.Error(SampleError, new InvalidDataException("products[2].price"));
    }
}
