/*
 * Shares on iOS in two ways: straight through the chosen app's own native interface, or through
 * the share sheet, which SharingIosHelper opens.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class IosSharePlatform : ISharePlatform
{
    public string FacebookMessengerId => "fb-messenger";
    public string WhatsAppId => "whatsapp";

    public void Share(
        SharingApp sharingApp, string textToShare, Picture? imageToShare, Action<bool>? onShareCallback)
    {
        // Whatever is not whatsapp goes to Messenger, so a further SharingApp value would need its
        // own case here.
        IMessageSharing? app = sharingApp == SharingApp.whatsapp ? NativeSharing.WhatsApp : NativeSharing.Messenger;
        // Three endings become one answer: the first callback gives true, the other two give
        // false, which sends ShareManager on to its next app.
        app?.ShareMessage(textToShare, () => Answer(true), () => Answer(false), () => Answer(false));

        void Answer(bool isShared) => onShareCallback?.Invoke(isShared);
    }

    /// <summary>
    /// Title, subject and priorities are not passed on, and the result is dropped.
    /// </summary>
    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray) =>
        SharingIosHelper.ShowChooser(message, image, onShared: null);
}

/// <summary>The choice of an app on iOS.</summary>
public static class SharingIosHelper
{
    /// <param name="message">The text.</param>
    /// <param name="image">May be missing.</param>
    /// <param name="onShared">Hears whether it was shared.</param>
    public static void ShowChooser(string message, Picture? image, Action<bool>? onShared) => ShareSheet.Open(
        new SharedContent(message) { Picture = image }, result => onShared?.Invoke(result == ShareResult.Shared));
}
