/*
 * Connects a tap on the row to Save, with or without the button sound, and shows the arrow only if
 * the entry asks for it.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row that does something when it is tapped.</summary>
public class SettingsActionEntryGO : SettingsValueEntryGO<SettingsActionEntry>
{
    public SceneObject arrow = null!;
    public bool playSoundOnClick = true;

    protected override void AddControls(Row row) => (btn, arrow) = (row.AddButton(), row.AddArrow().Object);

    protected override void Setup()
    {
        arrow.SetActive(Entry is SettingsActionEntry { showArrow: true });
        if (playSoundOnClick)
        {
            btn.AddListenerWithButtonSound(Save);
        }
        else
        {
            btn.Clicked += Save;
        }
    }

    /// <summary>
    /// The row holds no value of its own, so the entry itself serves as the value.
    /// </summary>
    protected override SettingsActionEntry GetCurrentValue() => (SettingsActionEntry)Entry;
}
