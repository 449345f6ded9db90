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

/// <summary>Android's choice of an app, for a picture that is a file.</summary>
public static class SharingAndroidHelper
{
    private static readonly AppValue<JavaClass> Java = new(() => new JavaClass("com.ostrel.SharingAndroidHelper"));

    /// <param name="title">Stands above the choice.</param>
    /// <param name="message">The text.</param>
    /// <param name="subject">For apps that send letters.</param>
    /// <param name="imageBytes">A PNG or JPEG file. May be missing.</param>
    /// <param name="priorityArray">The apps that the studio would like to see first.</param>
    public static void OpenChooser(
        string title, string message, string subject, byte[]? imageBytes, string[] priorityArray) =>
        Java.Value.CallStatic("OpenChooser", title, message, subject, imageBytes, priorityArray);
}
