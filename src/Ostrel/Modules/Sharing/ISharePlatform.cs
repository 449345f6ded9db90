using Engine;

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
