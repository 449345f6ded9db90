using Engine;
using Phone;

namespace Ostrel;

/// <summary>The apps through which players recommend the game. The studio's lists name them as they are written
/// here.</summary>
public enum SharingApp
{
    facebook,
    whatsapp,
}

/// <summary>What <see cref="ShareManager"/> asks of a platform.</summary>
public interface ISharePlatform
{
    /// <summary>The name under which the phone knows the app.</summary>
    string FacebookMessengerId { get; }

    /// <inheritdoc cref="FacebookMessengerId"/>
    string WhatsAppId { get; }

    /// <summary>Shares through one app.</summary>
    /// <param name="sharingApp">The app.</param>
    /// <param name="textToShare">The text.</param>
    /// <param name="imageToShare">For apps that take one.</param>
    /// <param name="onShareCallback">Hears whether it was shared.</param>
    void Share(SharingApp sharingApp, string textToShare, Picture? imageToShare, Action<bool>? onShareCallback);

    /// <summary>Lets the player choose the app. The phone does not tell what has come of it.</summary>
    /// <param name="title">Stands above the choice.</param>
    /// <param name="message">The text.</param>
    /// <param name="subject">For apps that send letters.</param>
    /// <param name="image">May be missing.</param>
    /// <param name="priorityArray">The apps that the studio would like to see first.</param>
    void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray);
}

public static class SharePlatformFactory
{
    public static ISharePlatform Create() =>
        Native.IsEditor ? new EditorSharePlatform()
        : Native.IsIos ? new IosSharePlatform()
        : new AndroidSharePlatform();
}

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
        ShareSheet.Open(content, result => onShareCallback?.Invoke(result == ShareResult.Shared));
    }

    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray) =>
        ShareSheet.Open(new SharedContent(message) { Title = title, Subject = subject, Picture = image });
}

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

/// <summary>Only tells what it would share.</summary>
public sealed class EditorSharePlatform : ISharePlatform
{
    public string FacebookMessengerId => "";
    public string WhatsAppId => "";

    public void Share(
        SharingApp sharingApp, string textToShare, Picture? imageToShare, Action<bool>? onShareCallback) =>
        onShareCallback?.Invoke(true);

    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray)
    {
        Debug.Log($"Sharing:\n{title}\n{subject}\n{message}");
        Debug.Log("Show app chooser");
    }
}
