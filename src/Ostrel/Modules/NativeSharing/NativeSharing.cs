/*
 * Gives static access to the sharing networks by forwarding each property to the INativeSharing
 * held by ServiceLocator, and picks the implementation that fits the platform. A null property
 * means that the platform lacks the network, so callers check for it before they share.
 */
namespace Ostrel;

/// <summary>Shares straight into one network, once the module "NativeSharing" has started.</summary>
public static class NativeSharing
{
    public static IFacebookSharing? Facebook => Implementation.Facebook;
    public static IMultimediaSharing? Twitter => Implementation.Twitter;
    public static IWhatsAppSharing? WhatsApp => Implementation.WhatsApp;
    public static IInstagramSharing? Instagram => Implementation.Instagram;
    public static IMultimediaSharing? Messenger => Implementation.Messenger;

    /// <summary>
    /// Looked up at each access; a missing registration throws, so it can't be mistaken for a
    /// missing network.
    /// </summary>
    private static INativeSharing Implementation => ServiceLocator<INativeSharing>.Instance
        ?? throw new InvalidOperationException("The module \"NativeSharing\" has not started");
}

public static class NativeSharingFactory
{
    public static INativeSharing CreateImplementation() =>
        Native.IsAndroid ? new NativeSharingAndroid()
        : Native.IsIos ? new NativeSharingIos()
        : new NativeSharingEditor();
}
