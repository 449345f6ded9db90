/*
 * Builds the game's stock messages, a new GenericModal on every call or read, with nothing kept
 * between them. Titles and infos are given twice: as plain text for the window that shows it
 * directly, and as the fallback of a localization key for the popup that looks texts up. A change
 * of wording has to be made in both, or the two ways of showing a message drift apart.
 */
using Engine;

namespace Mahjong;

/// <summary>The messages that the game shows as popups.</summary>
public static class GenericModals
{
    public static GenericModal NoUndosLeftModal => NoUndosLeft();

    /// <summary>
    /// Passes no action, so confirmAction stays null; the label OK exists only as the fallback of
    /// its key, and confirmText stays empty.
    /// </summary>
    public static GenericModal NoUndosLeft() => new(
        "Warning!",
        "No moves left to undo.",
        sprite: Kit.Build.Icon("undo"),
        titleLocalizationKey: "ma_generic_modal_no_undo_left_title",
        titleLocalizationFallback: "Warning!",
        infoLocalizationKey: "ma_generic_modal_no_undo_left_info",
        infoLocalizationFallback: "No moves left to undo.",
        confirmTextLocalizationKey: "ma_generic_modal_no_undo_confirm_button",
        confirmTextLocalizationFallback: "OK");

    /// <summary>
    /// The caller's action, which may be null, and the plain label go in by position; what follows
    /// must be named, since the parameters between are left at their defaults.
    /// </summary>
    public static GenericModal NoRewardedVideoAvailable(Action? confirmAction) => new(
        "Attention",
        "No rewarded video available at the moment",
        confirmAction,
        "OK",
        sprite: Kit.Build.Icon("video"),
        titleLocalizationKey: "ma_generic_modal_no_rewarded_video_title",
        titleLocalizationFallback: "Attention",
        infoLocalizationKey: "ma_generic_modal_no_rewarded_video_info",
        infoLocalizationFallback: "No rewarded video available at the moment",
        confirmTextLocalizationKey: "ma_generic_modal_no_rewarded_video_confirm_button",
        confirmTextLocalizationFallback: "OK");

    /// <summary>Explains what the monthly journey is.</summary>
    public static GenericModal JourneyInfo => new(
        "Monthly Journey",
        "A new journey starts every month.",
        sprite: Kit.Build.Icon("map"),
        titleLocalizationKey: "ma_journey_map_info_title",
        titleLocalizationFallback: "Monthly Journey",
        infoLocalizationKey: "ma_journey_map_info_text",
        infoLocalizationFallback: "A new journey starts every month.",
        confirmTextLocalizationKey: "ma_generic_modal_ok_button",
        confirmTextLocalizationFallback: "OK");

    /// <summary>Explains once what a rewarded video brings.</summary>
    public static GenericModal ShowRewardedInfo(
        Action? confirmAction, string textKey, string textFallback, Sprite? image, string okButtonKey) => new(
        "",
        textFallback,
        confirmAction,
        sprite: image,
        infoLocalizationKey: textKey,
        infoLocalizationFallback: textFallback,
        confirmTextLocalizationKey: okButtonKey);
}
