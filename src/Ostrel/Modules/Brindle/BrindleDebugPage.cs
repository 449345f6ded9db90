/*
 * Builds a debug page from two sources that may disagree: BrindleOstrelInitializer for the state
 * of this launch, and the remote config for values that take effect after a restart.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Tells whether and where the publisher hears of this launch, and what holds for the next one.</summary>
public sealed class BrindleDebugPage : DebugMenuPage
{
    private const string NoData = "No data";

    private string _brindleRcData = NoData;

    public override string PageTitle => "Brindle";

    protected override void AddRows()
    {
        AddText("Brindle SDK Version", $"{BrindleOstrelInitializer.Version}");
        if (BrindleOstrelInitializer.IsInitialized)
        {
            AddText("Brindle Mode", $"{AppDeclinationManager.AppDeclination?.BrindleMode}");
            AddText("Environment", $"{BrindleOstrelInitializer.Environment}");
            var events = MediatorLocatorDebugger.Resolve<IBrindleEvent>();
            // The tracker is resolved once, but its methods are listed when the function is
            // called; without a tracker the result is null.
            AddLongText("Events tracker for this session", () => events?.GetAllMethods());
        }
        else
        {
            AddText("Brindle is not initialized".ToRed(), "");
        }
        // Takes a function, not a text, since Follow below can replace the field after this row is
        // made.
        AddLongText("Brindle RC\n(restart required to take effect)", () => _brindleRcData);
        RemoteConfig.Instance.Follow<BrindleData>(
            BrindleData.RemoteConfigKey, "NOTAG",
            data => _brindleRcData = $"ShouldInit: {data.ShouldInitialize}\nIs Prod: {data.IsProd}",
            onMissing: () => _brindleRcData = NoData, owner: this);
    }
}
