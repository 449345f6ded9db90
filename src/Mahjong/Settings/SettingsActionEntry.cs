namespace Mahjong;

/// <summary>Does something when it is tapped, and keeps nothing.</summary>
public class SettingsActionEntry(string name) : SettingsValueEntryAbstract<SettingsActionEntry>(name)
{
    /// <summary>Whether the row shows that it leads on.</summary>
    public bool showArrow = true;

    public override SettingsActionEntry LoadValue() => this;

    public override void SaveValueAbstract(SettingsActionEntry value)
    {
    }
}
