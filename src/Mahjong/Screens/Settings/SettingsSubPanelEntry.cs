using Engine;

namespace Mahjong;

/// <summary>Leads to more settings.</summary>
/// <param name="subPanelPrefab">Builds the panel that holds them.</param>
public sealed class SettingsSubPanelEntry(string name, Func<SceneObject, SettingsSubPanel> subPanelPrefab)
    : SettingsActionEntry(name)
{
    public Func<SceneObject, SettingsSubPanel> SubPanelPrefab => subPanelPrefab;
}
