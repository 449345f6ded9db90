/*
 * Shows one sprite of the entry's list and keeps its index as the setting's value; a tap moves to
 * the next and saves it.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row with a picture; each tap brings the next one.</summary>
public sealed class SettingsSpriteListEntryGO : SettingsValueEntryGO<int>
{
    public Image img = null!;

    private int _spriteIndex;

    private IReadOnlyList<Sprite> Sprites => ((SettingsSpriteListEntry)Entry).GetSprites();

    protected override void AddControls(Row row) => (btn, img) = (row.AddButton(), row.AddPicture(104));

    protected override void Setup() => btn.AddListenerWithButtonSound(() =>
    {
        if (Sprites.Count > 0)
        {
            // The remainder wraps round: with three sprites, index 2 is followed by 0.
            _spriteIndex = (_spriteIndex + 1) % Sprites.Count;
            img.Sprite = Sprites[_spriteIndex];
            Save();
        }
    });

    protected override void RefreshValue()
    {
        _spriteIndex = ValueEntry.LoadValue();
        // An index past the end of the list leaves the picture as it was.
        if (_spriteIndex < Sprites.Count)
        {
            img.Sprite = Sprites[_spriteIndex];
        }
    }

    protected override int GetCurrentValue() => _spriteIndex;
}
