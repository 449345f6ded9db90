/*
 * Keeps a switch as 1 or 0; any other stored number reads as off.
 */
namespace Mahjong;

/// <summary>A switch.</summary>
public sealed class SettingsBooleanEntry(string name) : SettingsValueEntryAbstract<bool>(name)
{
    public override bool LoadValue() => LoadNumber(defaultValue ? 1 : 0) == 1;

    public override void SaveValueAbstract(bool value) => SaveNumber(value ? 1 : 0);
}
