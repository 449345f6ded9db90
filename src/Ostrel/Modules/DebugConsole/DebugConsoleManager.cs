using Engine;

namespace Ostrel.DebugSystem;

/// <summary>Shows testers the log in the game.</summary>
public static class DebugConsoleManager
{
    private static readonly AppValue<InGameDebugPopupCustom?> Popup = new();

    /// <summary>None on devices that were no debug devices at the start.</summary>
    public static InGameDebugPopupCustom? LogPopup => Popup.Value;

    /// <summary>Start hook.</summary>
    public static void Initialize()
    {
        if (TestDevice.Instance.IsEnabled)
        {
            var logs = new InGameDebugLogManagerCustom(Game.Current.Clock);
            Game.Current.Log.Written += logs.ReceivedLog;
            Popup.Value = InGameDebugPopupCustom.Create(logs);
        }
    }
}

public sealed class DebugConsoleDebugMenuPage : DebugMenuPage
{
    public override string PageTitle => "In Game Console";

    protected override void AddRows() =>
        AddButton("Show Console Popup", () => DebugConsoleManager.LogPopup?.ShowIfHidden());
}
