/*
 * Shares on iOS through ShareSheet, with one IosSharing object for each network, told apart by the
 * name that becomes the target of the content. Messages and images end in Share, which turns the
 * sheet's answer into one callback and one event. The objects are made on first read and kept, so
 * listeners on their events stay subscribed from one share to the next. Facebook is null on this
 * platform.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class NativeSharingIos : INativeSharing
{
    public IFacebookSharing? Facebook => null;
    public IMultimediaSharing Twitter => field ??= new TwitterSharing();
    public IWhatsAppSharing WhatsApp => field ??= new IosSharing("WhatsApp");
    public IInstagramSharing Instagram => field ??= new IosSharing("Instagram");
    /// <summary>
    /// Messages still go through; only the image methods refuse.
    /// </summary>
    public IMultimediaSharing Messenger => field ??= new IosSharing("Messenger") { TakesImages = false };
}

/// <summary>A network on iOS. Its events tell what has become of each post, from any part of the app.</summary>
public class IosSharing(string name) : IMultimediaSharing, IWhatsAppSharing, IInstagramSharing
{
    public event Action? OnPostSuccessful;
    public event Action? OnPostCanceled;
    public event Action? OnPostFailed;

    public bool TakesImages { get; init; } = true;

    public void ShareMessage(string message, Action? onSuccess, Action? onCancel, Action? onFailure) =>
        Share(new SharedContent(message), onSuccess, onCancel, onFailure);

    /// <summary>
    /// Passes through both overloads below with an empty message and no callbacks, so only the
    /// events tell how it ended.
    /// </summary>
    public void ShareImage(string imagePath) => ShareImage(imagePath, "");

    public void ShareImage(string imagePath, string message) => ShareImage(imagePath, message, null, null, null);

    public void ShareImage(string image, string message, Action? onSuccess, Action? onCancel, Action? onFailure)
    {
        if (!TakesImages)
        {
            throw new NotImplementedException(
                "Sharing images is not implemented, because it requires using swift code instead of Obj-C");
        }
        // The file is read and decoded before the sheet opens, so a missing file throws straight
        // at the caller and no callback or event follows.
        var picture = PixelPicture.Decode(File.ReadAllBytes(image));
        Share(new SharedContent(message) { Picture = picture }, onSuccess, onCancel, onFailure);
    }

    public void ShareVideo(string videoPath) => throw new NotImplementedException();

    /// <summary>
    /// The event is read when the answer comes, so a listener added while the sheet is open still
    /// hears of it. Adding delegates puts the caller's callback first and the event's listeners
    /// after it; if both are null, so is the sum. An answer other than Shared or Error counts as
    /// canceled.
    /// </summary>
    private protected void Share(SharedContent content, Action? onSuccess, Action? onCancel, Action? onFailure) =>
        ShareSheet.Open(content with { Target = name }, result => Game.Current.Log.Guard(result switch
        {
            ShareResult.Shared => onSuccess + OnPostSuccessful,
            ShareResult.Error => onFailure + OnPostFailed,
            _ => onCancel + OnPostCanceled,
        }, $"A listener failed when {name} had answered"));
}

/// <summary>
/// Posts a moving picture as a link within the text: "Hi" and a link give "Hi", an empty line, then
/// the link. NativeSharingIos.Twitter is typed as IMultimediaSharing, so a caller must cast to
/// reach ShareGif.
/// </summary>
public sealed class TwitterSharing() : IosSharing("Twitter")
{
    /// <param name="message">The text.</param>
    /// <param name="giffUrl">Where the moving picture is.</param>
    /// <param name="onSuccess">Hears that it was posted.</param>
    /// <param name="onCancel">Hears that the player did not want to.</param>
    /// <param name="onFailure">Hears that the network did not take it.</param>
    public void ShareGif(
        string message, string giffUrl, Action? onSuccess = null, Action? onCancel = null, Action? onFailure = null) =>
        Share(new SharedContent($"{message}\n\n{giffUrl}"), onSuccess, onCancel, onFailure);
}
