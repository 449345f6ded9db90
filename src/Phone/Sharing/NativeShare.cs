/*
 * Turns an app's share calls into a SharedContent and opens the ShareSheet without a Target or a
 * listener, so closing the sheet sends nothing and no result comes back.
 */
using Engine;

namespace Phone;

[JavaName("com.hollin.android.nativeplugins.NativeShare")]
internal sealed class NativeShare
{
    /// <summary>
    /// Nothing is put between message and name: "Try " and "Chess" give "Try Chess", and a null
    /// message leaves the name alone.
    /// </summary>
    public static void startPlayStoreIntent(Activity activity, string? message) =>
        startCustomIntent(activity, message + Game.Current.App.ProductName);

    public static void startCustomIntent(Activity activity, string? message) =>
        ShareSheet.Open(new SharedContent(message ?? ""));
}

/// <summary>The phone offers no list of apps, so that no order of them matters.</summary>
[JavaName("com.ostrel.SharingAndroidHelper")]
internal static class SharingAndroidHelper
{
    public static void OpenChooser(string title, string message, string subject, byte[]? image, string[] priorities) =>
        ShareSheet.Open(new SharedContent(message)
        {
            Title = title,
            Subject = subject,
            Picture = PixelPicture.Decode(image),
        });
}
