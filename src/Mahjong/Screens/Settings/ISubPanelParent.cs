using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Mahjong;

/// <summary>The settings, as their sub-panels know them.</summary>
public interface ISubPanelParent
{
    UiRect SubPanelsParentRect { get; }

    /// <summary>The open sub-panels; the last one is on top.</summary>
    IReadOnlyList<SettingsSubPanel> ActiveSubPanels { get; }

    SettingsTopBar SettingsTopBar { get; }

    /// <summary>Opens a sub-panel, or brings it to the front when it is open.</summary>
    /// <param name="subPanelPrefab">Builds it below the given object.</param>
    /// <param name="subPanelInstance">Keeps it for the next time.</param>
    void AddSubPanel<T>(Func<SceneObject, T> subPanelPrefab, [NotNull] ref T? subPanelInstance) where T : SettingsSubPanel;

    /// <summary>For a sub-panel that begins to close.</summary>
    void RemoveSubPanel(SettingsSubPanel subPanelInstance);
}
