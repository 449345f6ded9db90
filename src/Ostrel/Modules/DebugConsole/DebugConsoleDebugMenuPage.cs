/*
 * Adds a debug menu button that brings up the log card; without a popup, pressing it does nothing.
 */
namespace Ostrel.DebugSystem;

public sealed class DebugConsoleDebugMenuPage : DebugMenuPage
{
    public override string PageTitle => "In Game Console";

    protected override void AddRows() =>
        AddButton("Show Console Popup", () => DebugConsoleManager.LogPopup?.ShowIfHidden());
}
