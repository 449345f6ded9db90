using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row with a switch. A tap anywhere on the row flips it.</summary>
public sealed class SettingsBooleanEntryGO : SettingsValueEntryGO<bool>
{
    /// <summary>Shows the value; the row's button takes the taps.</summary>
    public Toggle toggle = null!;

    protected override void AddControls(Row row) => (btn, toggle) = (row.AddButton(), row.AddToggle(takesTaps: false));

    protected override void Setup() => btn.AddListenerWithButtonSound(() => AskForUserConsent(agreed =>
    {
        if (agreed)
        {
            toggle.IsOn = !toggle.IsOn;
            Save();
        }
    }));

    protected override void RefreshValue() => toggle.IsOn = ValueEntry.LoadValue();

    protected override bool GetCurrentValue() => toggle.IsOn;
}
