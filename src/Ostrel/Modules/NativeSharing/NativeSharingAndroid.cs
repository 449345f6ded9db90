/*
 * Shares on Android by calling static methods of Java classes, one class for each network. A
 * property makes its network when it is first read and keeps it from then on. The calls go through
 * Network.Call, which hands the engine's activity to Java ahead of the other arguments. Facebook
 * alone reports back, through a Java proxy made for each share. NativeSharingEditor stands in
 * where there is nothing to share with and has null for each network.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class NativeSharingAndroid : INativeSharing
{
    /// <summary>
    /// Prefix of the network classes and of the listener interface. The names are put together as
    /// text, so a rename on the Java side shows only at run time.
    /// </summary>
    private const string Package = "com.hollin.android.nativesharing.";

    public IFacebookSharing Facebook => field ??= new FacebookSharingImpl();
    public IMultimediaSharing Twitter => field ??= new MultimediaSharingImpl("TwitterSharing");
    public IWhatsAppSharing WhatsApp => field ??= new WhatsAppSharingImpl();
    public IInstagramSharing Instagram => field ??= new InstagramSharingImpl();
    public IMultimediaSharing Messenger => field ??= new MultimediaSharingImpl("MessengerSharing");

    private abstract class Network(string name)
    {
        private readonly JavaClass _java = new(Package + name);

        /// <summary>
        /// The activity comes first: Call("shareImage", path, message) reaches Java as
        /// shareImage(activity, path, message).
        /// </summary>
        protected void Call(string method, params object?[] arguments) =>
            _java.CallStatic(method, [NativeAndroid.EngineActivity, .. arguments]);
    }

    private sealed class MultimediaSharingImpl(string name) : Network(name), IMultimediaSharing
    {
        /// <summary>
        /// The callbacks are dropped here, so a caller must not wait for one before it goes on.
        /// </summary>
        public void ShareMessage(string message, Action? onSuccess, Action? onCancel, Action? onFailure) =>
            Call("shareMessage", message);

        public void ShareImage(string imagePath) => Call("shareImage", imagePath);

        public void ShareImage(string imagePath, string message)
        {
            // A null or empty message takes the shorter Java call: ("a.png", "") becomes
            // shareImage(activity, "a.png"), and Java gets no empty text.
            if (string.IsNullOrEmpty(message))
            {
                ShareImage(imagePath);
            }
            else
            {
                Call("shareImage", imagePath, message);
            }
        }
    }

    private sealed class WhatsAppSharingImpl() : Network("WhatsAppSharing"), IWhatsAppSharing
    {
        public void ShareMessage(string message, Action? onSuccess, Action? onCancel, Action? onFailure) =>
            Call("shareMessage", message);

        public void ShareImage(string imagePath) => throw new NotImplementedException();
    }

    private sealed class InstagramSharingImpl() : Network("InstagramSharing"), IInstagramSharing
    {
        /// <summary>The network takes no message.</summary>
        public void ShareImage(string imagePath, string message) => Call("shareImage", imagePath);

        public void ShareVideo(string videoPath) => Call("shareVideo", videoPath);
    }

    private sealed class FacebookSharingImpl() : Network("FacebookSharing"), IFacebookSharing
    {
        public void ShareLink(string url, Action<string>? onSuccess, Action? onCancel, Action<string>? onError) =>
            Call("shareLink", url, Listen(onSuccess, onCancel, onError));

        /// <summary>
        /// Hands over the encoded picture itself, where the other networks get a path.
        /// </summary>
        public void ShareImage(Picture texture, Action<string>? onSuccess, Action? onCancel, Action<string>? onError) =>
            Call("shareImage", PixelPicture.Of(texture).Encode(), Listen(onSuccess, onCancel, onError));

        public void ShareVideo(string videoPath, Action<string>? onSuccess, Action? onCancel, Action<string>? onError) =>
            Call("shareVideo", videoPath, Listen(onSuccess, onCancel, onError));

        /// <summary>
        /// Each share gets a listener of its own, so the callbacks of two shares under way don't
        /// mix.
        /// </summary>
        private static FacebookSharingListener Listen(
            Action<string>? onSuccess, Action? onCancel, Action<string>? onError) => new(onSuccess, onCancel, onError);
    }

    /// <summary>
    /// Java calls these methods through the interface named here, which is why they keep the Java
    /// spelling; don't rename them alone. Nothing here changes threads, so a callback that touches
    /// the game has to switch by itself. Callbacks that are null are skipped.
    /// </summary>
    private sealed class FacebookSharingListener(
        Action<string>? success, Action? cancel, Action<string>? error)
        : JavaProxy(Package + "IFacebookSharingListener")
    {
        public void onSuccess(string postId) => success?.Invoke(postId);

        public void onCancel() => cancel?.Invoke();

        public void onError(string errorMessage) => error?.Invoke(errorMessage);
    }
}

/// <summary>Knows no network.</summary>
public sealed class NativeSharingEditor : INativeSharing
{
    public IFacebookSharing? Facebook => null;
    public IMultimediaSharing? Twitter => null;
    public IWhatsAppSharing? WhatsApp => null;
    public IInstagramSharing? Instagram => null;
    public IMultimediaSharing? Messenger => null;
}
