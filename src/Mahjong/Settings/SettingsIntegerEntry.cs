namespace Mahjong;

/// <summary>A number. The limits are those of its slider; other values are kept as they are.</summary>
public sealed class SettingsIntegerEntry(string name) : SettingsValueEntryAbstract<int>(name)
{
    public int minValue;
    public int maxValue;
    public int step = 1;

    public override int LoadValue() => LoadNumber(defaultValue);

    public override void SaveValueAbstract(int value) => SaveNumber(value);
}
