using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>The game fills the display. Where a cut-out takes the top edge anyway, the status bar may stay beside
/// it.</summary>
public static class StatusBar
{
    /// <summary>A cut-out that begins above this share of the height lies at the top edge.</summary>
    private const float TopEdge = 0.8f;

    public static bool DoesTopCutoutExist => Game.Current.Display.CutOuts
        .Any(cutOut => cutOut.YMin > TopEdge * Game.Current.Display.Height);

    /// <summary>Start hook: shows the status bar when the configuration wants it and there is a place.</summary>
    public static void Initialize()
    {
        if (Native.IsAndroid)
        {
            var isVisible = AppDeclinationManager.AppDeclination?.ShowStatusBar == true && DoesTopCutoutExist;
            new StatusBarAndroid.Applier().SetStatusBarVisibility(isVisible).Apply();
        }
    }
}

public sealed class StatusBarDebugPage : DebugMenuPage
{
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
