/*
 * Raises the popup events that PowerUpsTemplates connects to the panel. With the saved opt-out,
 * the extra slot's state starts a video instead.
 */
namespace Mahjong;

/// <summary>The offers of more power-ups.</summary>
internal sealed class PowerUpsScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("power-up", events => events.OnExtraHintPopup(events)),
        new("power-up-undo", events => events.OnExtraUndoPopup(events)),
        new("power-up-shuffle", events => events.OnExtraShufflePopup(events)),
        new("extra-slot", events => events.OnExtraSlotPopup(events)),
    ];
}
