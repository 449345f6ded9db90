namespace Mahjong;

/// <summary>A row that shows an entry.</summary>
public interface ISettingsEntryView
{
    void Initialize(SettingsEntryAbstract aEntry);
}
