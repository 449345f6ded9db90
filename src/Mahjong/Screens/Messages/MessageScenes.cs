/*
 * Lists two screen states, each a function that raises a message when run: no rewarded video
 * available, and no undos left.
 */
namespace Mahjong;

/// <summary>Messages with and without a picture.</summary>
internal sealed class MessageScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("message", events => events.ShowGenericMessagePopup(GenericModals.NoRewardedVideoAvailable(null), events)),
        new("message-undo", events => events.ShowGenericMessagePopup(GenericModals.NoUndosLeftModal, events)),
    ];
}
