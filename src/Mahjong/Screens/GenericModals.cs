/*
 * Puts together the content of message popups as GenericModal records, with localization keys and
 * English fallbacks. Showing them is left to the caller, and a new record is made at each request.
 */
namespace Mahjong;

/// <summary>The messages that the game shows as popups.</summary>
public static class GenericModals
{
    /// <summary>
    /// Only informs: confirmAction stays null, so confirming triggers nothing further.
    /// </summary>
    public static GenericModal NoUndosLeftModal => new("Warning!")
    {
        titleLocalizationKey = "ma_generic_modal_no_undo_left_title",
        titleLocalizationFallback = "Warning!",
        info = "No moves left to undo.",
        infoLocalizationKey = "ma_generic_modal_no_undo_left_info",
        infoLocalizationFallback = "No moves left to undo.",
        confirmTextLocalizationKey = "ma_generic_modal_no_undo_confirm_button",
        confirmTextLocalizationFallback = "OK",
    };

    /// <summary>
    /// The caller passes what should follow once the player confirms, such as closing the panel
    /// that wanted the video; null means nothing follows.
    /// </summary>
    public static GenericModal NoRewardedVideoAvailable(Action? confirmAction) => new("Attention")
    {
        titleLocalizationKey = "ma_generic_modal_no_rewarded_video_title",
        titleLocalizationFallback = "Attention",
        info = "No rewarded video available at the moment",
        infoLocalizationKey = "ma_generic_modal_no_rewarded_video_info",
        infoLocalizationFallback = "No rewarded video available at the moment",
        confirmAction = confirmAction,
        confirmText = "OK",
        confirmTextLocalizationKey = "ma_generic_modal_no_rewarded_video_confirm_button",
        confirmTextLocalizationFallback = "OK",
    };
}
