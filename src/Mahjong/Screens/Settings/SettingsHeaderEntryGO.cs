namespace Mahjong;

/// <summary>A row that is a title only.</summary>
public sealed class SettingsHeaderEntryGO : SettingsEntryGO
{
    protected override void Setup()
    {
    }

    protected override void SetEnabled(bool entryEnabled)
    {
    }

    protected override void RefreshValue()
    {
    }
}
