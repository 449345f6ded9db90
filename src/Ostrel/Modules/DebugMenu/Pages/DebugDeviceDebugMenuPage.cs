/*
 * Shows the device's id, offers it to the log and the clipboard, and can switch debugging off.
 */
using Engine;
using Phone;

namespace Ostrel.DebugSystem;

public sealed class DebugDeviceDebugMenuPage : DebugMenuPage
{
    public override string PageTitle => "QA Device";

    private static string UniqueId => Device.Current.Identity.DeviceId;

    protected override void AddRows()
    {
        AddLongText("Unique Device Id", UniqueId);
        AddButton("Print Id in logs", PrintId);
        AddButton("Copy Id to Clipboard", CopyId);
        // The toggle starts off whatever the flag holds;
        // DebugMenuSystem.OpenMenuWithProductionSecurity sets the flag back to false when it opens
        // the menu.
        AddToggle("Disable Debug", false, isDisabled => TestDevice.IsDebugDisabled = isDisabled);
        const int taps = DebugMenuSystem.ProductionBuildAttemptsCount;
        AddText($"To re-enable the debug menu, tap on the version text {taps} times.".ToRed(), "");
    }

    private static void PrintId() => Debug.Log("Device Unique Id: " + UniqueId);

    private static void CopyId() => Game.Clipboard.Text = UniqueId;
}
