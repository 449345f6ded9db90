/*
 * Keeps a choice among pictures as a number and checks it against sprites both when loading and
 * when saving. An index out of range is logged and replaced by 0.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>One of several pictures; its value is the index.</summary>
public class SettingsSpriteListEntry(string name) : SettingsValueEntryAbstract<int>(name)
{
    public IReadOnlyList<Sprite> sprites = [];

    public virtual IReadOnlyList<Sprite> GetSprites() => sprites;

    public override int LoadValue()
    {
        // A defaultValue out of range is caught below too.
        var index = LoadNumber(defaultValue);
        if (index >= 0 && index < sprites.Count)
        {
            return index;
        }
        Debug.LogError(sprites.Count > 0
            ? $"Trying to get value of setting {Name} on index {index}"
            : $"Trying to get value of setting {Name}. No options supplied in scriptable");
        return 0;
    }

    public override void SaveValueAbstract(int value)
    {
        var isKnown = value >= 0 && value < sprites.Count;
        if (!isKnown)
        {
            Debug.LogError(
                $"Trying to save setting {Name}, {value} not found in supplied options, setting to first entry");
        }
        // With 3 sprites, 2 is stored as 2, but 3 and -1 as 0.
        SaveNumber(isKnown ? value : 0);
    }
}
