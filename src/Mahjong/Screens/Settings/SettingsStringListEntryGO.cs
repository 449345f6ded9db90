/*
 * Offers the entry's texts in a drop-down and saves the chosen text itself, not its position.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row with a list of texts.</summary>
public sealed class SettingsStringListEntryGO : SettingsValueEntryGO<string>
{
    public DropDown dropDown = null!;

    protected override void AddControls(Row row) => dropDown = row.AddDropDown();

    protected override void Setup() => dropDown.Changed = _ => Save();

    protected override void RefreshValue()
    {
        var value = ValueEntry.LoadValue();
        dropDown.Fill(((SettingsStringListEntry)Entry).GetOptions());
        // The position is searched after filling, since it counts within the options just loaded.
        dropDown.Value = dropDown.Options.ToList().IndexOf(value);
    }

    protected override string GetCurrentValue() => dropDown.Options[dropDown.Value];
}
