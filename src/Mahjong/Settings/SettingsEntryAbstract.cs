using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>Describes one row of the settings.</summary>
/// <param name="name">Names what the player has chosen on the disk: to change it is to lose that.</param>
public abstract class SettingsEntryAbstract(string name)
{
    /// <summary>Whether the row is shown.</summary>
    public bool Visible = true;

    /// <summary>Whether the row answers the player.</summary>
    public bool enabled = true;

    /// <summary>A key, or the text itself; without one the entry's name.</summary>
    public string title = "";

    public bool useLocalization = true;
    public TextAlignment alignment = TextAlignment.Left;
    public Color color = Color.Black;

    /// <summary>The icon before the title, and the colour of the plate on which it lies.</summary>
    public (string Name, Color Plate)? icon;

    /// <summary>Builds a row of its own kind in place of the usual one.</summary>
    public Func<Column, ISettingsEntryView>? customViewPrefab;

    /// <summary>How many times higher than usual the row is.</summary>
    public float heightMultiplier = 1;

    public string Name => name;

    public virtual string Title
    {
        get
        {
            var text = title.Length > 0 ? title : name;
            return useLocalization ? LocalizationController.Get(text) : text;
        }
    }
}

/// <summary>A row that is a title only.</summary>
public sealed class SettingsHeaderEntry(string name) : SettingsEntryAbstract(name);
