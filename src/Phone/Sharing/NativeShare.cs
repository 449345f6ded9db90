using Engine;

namespace Phone;

[JavaName("com.hollin.android.nativeplugins.NativeShare")]
internal sealed class NativeShare
{
    public static void startPlayStoreIntent(Activity activity, string? message) =>
        startCustomIntent(activity, message + Game.Current.App.ProductName);

    public static void startCustomIntent(Activity activity, string? message) =>
        ShareSheet.Open(new SharedContent(message ?? ""));
}
