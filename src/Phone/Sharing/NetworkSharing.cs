/*
 * Opens the ShareSheet for content that is meant for one named network. Most classes here go
 * through Network.Share, which passes no callback, so the result is dropped. FacebookSharing has
 * its own Share, which sets AsksPlayer and turns the ShareResult into a call on the listener. That
 * flag also decides what closing the sheet means: with a Target alone it counts as sending, with
 * AsksPlayer it gives NotShared.
 */
using Engine;

namespace Phone;

[JavaName("com.hollin.android.nativesharing.TwitterSharing")]
internal static class TwitterSharing
{
    public static void shareMessage(Activity activity, string message) => Network.Share("Twitter", message);

    /// <summary>
    /// The path itself becomes the text; the file is not opened and Picture stays null.
    /// </summary>
    public static void shareImage(Activity activity, string path) => Network.Share("Twitter", path);

    /// <summary>
    /// An empty line parts the two: "a.png" and "Hi" give "a.png", a blank line, then "Hi".
    /// </summary>
    public static void shareImage(Activity activity, string path, string message) =>
        Network.Share("Twitter", $"{path}\n\n{message}");
}

[JavaName("com.hollin.android.nativesharing.MessengerSharing")]
internal static class MessengerSharing
{
    public static void shareMessage(Activity activity, string message) => Network.Share("Messenger", message);

    public static void shareImage(Activity activity, string path) => Network.Share("Messenger", path);

    public static void shareImage(Activity activity, string path, string message) =>
        Network.Share("Messenger", $"{path}\n\n{message}");
}

[JavaName("com.hollin.android.nativesharing.WhatsAppSharing")]
internal static class WhatsAppSharing
{
    public static void shareMessage(Activity activity, string message) => Network.Share("WhatsApp", message);
}

[JavaName("com.hollin.android.nativesharing.InstagramSharing")]
internal static class InstagramSharing
{
    public static void shareImage(Activity activity, string path) => Network.Share("Instagram", path);

    public static void shareVideo(Activity activity, string path) => Network.Share("Instagram", path);
}

/// <summary>The only network that tells what has become of something.</summary>
[JavaName("com.hollin.android.nativesharing.FacebookSharing")]
internal static class FacebookSharing
{
    public static void shareLink(Activity activity, string url, JavaProxy listener) => Share(new(url), listener);

    /// <param name="activity">The app's own.</param>
    /// <param name="image">A PNG or JPEG file.</param>
    /// <param name="listener">Hears the answer.</param>
    public static void shareImage(Activity activity, byte[] image, JavaProxy listener) =>
        Share(new("") { Picture = PixelPicture.Decode(image) }, listener);

    public static void shareVideo(Activity activity, string path, JavaProxy listener) => Share(new(path), listener);

    /// <summary>
    /// Sets Target and AsksPlayer on a copy, so callers fill in only what differs. The sheet drops
    /// its callback before invoking it, so the listener hears one answer at most.
    /// </summary>
    private static void Share(SharedContent content, JavaProxy listener) =>
        ShareSheet.Open(content with { Target = "Facebook", AsksPlayer = true }, result =>
        {
            switch (result)
            {
                case ShareResult.Shared:
                    listener.Answer("onSuccess", "simulated-post");
                    break;
                case ShareResult.Error:
                    listener.Answer("onError", "Facebook does not take this");
                    break;
                // Closing the sheet ends here as NotShared, and so does Unknown if the settings
                // hold it.
                default:
                    listener.Answer("onCancel");
                    break;
            }
        });
}

/// <summary>The networks that never answer.</summary>
internal static class Network
{
    /// <summary>
    /// The name is also the sheet's heading, as AppNames has entries for app ids only and falls
    /// back to the name.
    /// </summary>
    public static void Share(string name, string text) => ShareSheet.Open(new SharedContent(text) { Target = name });
}
