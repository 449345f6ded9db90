/*
 * Turns the text that callers use into its place in options, and back. As only the place is
 * stored, reordering the options changes what an earlier choice means, while rewording one keeps
 * it.
 */
using Ostrel;

namespace Mahjong;

/// <summary>One of several texts; its index is kept.</summary>
public sealed class SettingsStringListEntry(string name) : SettingsValueEntryAbstract<string>(name)
{
    public IReadOnlyList<string> options = [];

    public IReadOnlyList<string> GetOptions() => options;

    public override string LoadValue()
    {
        // Find gives -1 for a default that is not among the options, which the range check then
        // catches.
        var index = LoadNumber(Find(defaultValue));
        if (index >= 0 && index < options.Count)
        {
            return options[index];
        }
        Debug.LogError($"Trying to get value of setting {Name} on index {index}");
        return options.Count > 0 ? options[0] : "";
    }

    public override void SaveValueAbstract(string value)
    {
        var index = Find(value);
        if (index < 0)
        {
            Debug.LogError(
                $"Trying to save setting {Name}, {value} not found in supplied options, setting to first entry");
        }
        SaveNumber(Math.Max(0, index));
    }

    /// <summary>
    /// The first match wins, and the comparison heeds case.
    /// </summary>
    private int Find(string value)
    {
        for (var i = 0; i < options.Count; i++)
        {
            if (options[i] == value)
            {
                return i;
            }
        }
        return -1;
    }
}
