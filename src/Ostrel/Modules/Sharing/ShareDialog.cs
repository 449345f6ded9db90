using Engine;
using Phone;

namespace Ostrel;

/// <summary>Android's share dialog.</summary>
public static class ShareDialog
{
    private static readonly AppValue<JavaObject> NativeJavaObject =
        new(() => new JavaObject("com.hollin.android.nativeplugins.NativeShare"));

    /// <summary>Shares the game's page in the store after a message.</summary>
    public static void ShareApp(string prependedMessage) => NativeJavaObject.Value.CallStatic(
        "startPlayStoreIntent", NativeAndroid.EngineActivity, prependedMessage);

    public static void ShareMessage(string message) =>
        NativeJavaObject.Value.CallStatic("startCustomIntent", NativeAndroid.EngineActivity, message);
}
