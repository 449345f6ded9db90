/*
 * Opens the entry's sub-panel by handing a tap to AddSubPanel of the parent that Initialize
 * received.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row that opens a sub-panel: always the same one.</summary>
public sealed class SettingsSubPanelEntryGO : SettingsEntryGO
{
    public Button btn = null!;

    private ISubPanelParent _subPanelParent = null!;
    /// <summary>
    /// Passed by reference, so that the parent can store the panel it builds here and find it again
    /// at the next tap.
    /// </summary>
    private SettingsSubPanel? _subPanel;

    public void Initialize(SettingsSubPanelEntry aEntry, ISubPanelParent subPanelParent)
    {
        _subPanelParent = subPanelParent;
        Initialize(aEntry);
    }

    protected override void AddControls(Row row)
    {
        btn = row.AddButton();
        row.AddArrow();
    }

    protected override void Setup() => btn.AddListenerWithButtonSound(
        () => _subPanelParent.AddSubPanel(((SettingsSubPanelEntry)Entry).SubPanelPrefab, ref _subPanel));
}
