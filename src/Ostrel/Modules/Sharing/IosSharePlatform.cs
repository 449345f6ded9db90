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
        IMessageSharing? app = sharingApp == SharingApp.whatsapp ? NativeSharing.WhatsApp : NativeSharing.Messenger;
        app?.ShareMessage(textToShare, () => Answer(true), () => Answer(false), () => Answer(false));

        void Answer(bool isShared) => onShareCallback?.Invoke(isShared);
    }

    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray) =>
        ShareSheet.Open(new SharedContent(message) { Picture = image });
}
