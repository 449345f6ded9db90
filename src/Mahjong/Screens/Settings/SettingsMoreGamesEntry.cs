/*
 * Opens the panel of other games if cross-promotion has finished its initialization; in either
 * case the base class then handles the tap as for other actions.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Leads to the studio's other games.</summary>
public sealed class SettingsMoreGamesEntry(string name) : SettingsActionEntry(name)
{
    private const string LocationName = "Settings";

    public override void InvokeSetting(SettingsActionEntry value)
    {
        if (CrossPromo.Instance is { InitializationFinished: true })
        {
            Game.Current.Log.Guard(() => Game.Current.Scenes.Find<UiMiniStoreIconsPanel>()?.Open(LocationName));
        }
        base.InvokeSetting(value);
    }
}
