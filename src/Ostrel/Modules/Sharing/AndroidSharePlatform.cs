/*
 * Hands texts to Android's share sheet, either aimed at one app by its package id or without a
 * target, so that the player chooses.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class AndroidSharePlatform : ISharePlatform
{
    public string FacebookMessengerId => "com.facebook.orca";
    public string WhatsAppId => "com.whatsapp";

    /// <summary>Messenger takes no image beside a text.</summary>
    public void Share(
        SharingApp sharingApp, string textToShare, Picture? imageToShare, Action<bool>? onShareCallback)
    {
        var content = sharingApp == SharingApp.whatsapp
            ? new SharedContent(textToShare) { Target = WhatsAppId, Picture = imageToShare }
            : new SharedContent(textToShare) { Target = FacebookMessengerId };
        // Every result but Shared is answered with false, upon which ShareManager tries its next
        // app and at last the chooser.
        ShareSheet.Open(content, result => onShareCallback?.Invoke(result == ShareResult.Shared));
    }

    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray) =>
        ShareSheet.Open(new SharedContent(message) { Title = title, Subject = subject, Picture = image });
}
