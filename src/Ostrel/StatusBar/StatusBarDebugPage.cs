/*
 * A debug page whose buttons change the status bar through StatusBarAndroid and whose last rows
 * show the flag words it holds.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class StatusBarDebugPage : DebugMenuPage
{
    /// <summary>
    /// A new Applier at each press, so a button sets one wish and the other keeps its current
    /// value.
    /// </summary>
    private static StatusBarAndroid.Applier Applier => new();

    public override string PageTitle => "StatusBar";

    protected override void AddRows()
    {
        AddLongText("Status bar visibility", "");
        AddButton("Visible", () => Applier.SetStatusBarVisibility(true).Apply());
        AddButton("Invisible", () => Applier.SetStatusBarVisibility(false).Apply());
        AddLongText("Status bar color", "");
        AddButton("Black", () => Applier.SetStatusBarTextColorBlack(true).Apply());
        AddButton("White", () => Applier.SetStatusBarTextColorBlack(false).Apply());
        AddText("Last visibility set:", () => $"{StatusBarAndroid.LastSetUiVisibilityValue}");
        AddText("Last window Flags set:", () => $"{StatusBarAndroid.LastWindowSetFlags}");
    }
}
