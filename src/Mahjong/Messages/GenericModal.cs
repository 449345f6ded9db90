using Engine;

namespace Mahjong;

public enum ModalType
{
    Normal,
    Error,
}

/// <summary>
/// What a message says and what its buttons do. <see cref="GenericModalWindow"/> shows the plain texts;
/// <see cref="GenericMessagePopup"/> looks texts up by their keys, and the fallback stands in for a key without one.
/// </summary>
public sealed record GenericModal(
    string title,
    string info = "",
    Action? confirmAction = null,
    string confirmText = "",
    Action? declineAction = null,
    string declineText = "",
    Action? alternateAction = null,
    string alternateText = "",
    Action? alternateAction2 = null,
    string alternateText2 = "",
    Sprite? sprite = null,
    ModalType modalType = ModalType.Normal,
    string topRightButtonText = "",
    Action? topRightButtonAction = null,
    string titleLocalizationKey = "",
    string titleLocalizationFallback = "",
    string infoLocalizationKey = "",
    string infoLocalizationFallback = "",
    string confirmTextLocalizationKey = "",
    string confirmTextLocalizationFallback = "",
    string declineTextLocalizationKey = "",
    string declineTextLocalizationFallback = "");
