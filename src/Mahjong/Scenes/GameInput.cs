using Engine;

namespace Mahjong;

/// <summary>Switches the board and the HUDs on and off for the player, as the game asks. Panels and the phone's dialogs
/// always answer.</summary>
public sealed class GameInput : Component
{
    public Canvas huds = null!;

    protected override void OnCreated()
    {
        var events = BaseEventsManager.Get!;
        events.onEnableInput.Listen(() => Switch(true), this);
        events.onDisableInput.Listen(() => Switch(false), this);
        Switch(false);
    }

    private void Switch(bool isOn) => Game.Input.ReachesWorld = huds.TakesInput = isOn;
}
