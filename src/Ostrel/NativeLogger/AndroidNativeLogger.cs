/*
 * Passes log messages to a Java object and picks the level by the name of the Java method: v, d,
 * i, w, e or wtf. That object is created at the first message and shared by the later ones.
 * NativeLoggerAndroid comes in through the overloads without a tag.
 */
using Engine;
using Phone;

namespace Ostrel.Android;

/// <summary>The bridge to Android's system log. A tag, when there is one, goes first.</summary>
public static class NativeLogger
{
    public const string NativeLoggerClassName = "com.hollin.android.nativeplugins.NativeLogger";

    private static readonly AppValue<JavaObject> NativeJavaObject = new(() => new JavaObject(NativeLoggerClassName));

    public static void Verbose(string message) => NativeJavaObject.Value.Call("v", message);

    /// <summary>
    /// Both arguments are strings, so swapping them would still compile and log the message as the
    /// tag.
    /// </summary>
    public static void Verbose(string tag, string message) => NativeJavaObject.Value.Call("v", tag, message);

    public static void Debug(string message) => NativeJavaObject.Value.Call("d", message);

    public static void Debug(string tag, string message) => NativeJavaObject.Value.Call("d", tag, message);

    public static void Info(string message) => NativeJavaObject.Value.Call("i", message);

    public static void Info(string tag, string message) => NativeJavaObject.Value.Call("i", tag, message);

    public static void Warning(string message) => NativeJavaObject.Value.Call("w", message);

    public static void Warning(string tag, string message) => NativeJavaObject.Value.Call("w", tag, message);

    public static void Error(string message) => NativeJavaObject.Value.Call("e", message);

    public static void Error(string tag, string message) => NativeJavaObject.Value.Call("e", tag, message);

    /// <summary>
    /// INativeLogger has no such level, so this one is reached by calling this class directly.
    /// </summary>
    public static void Wtf(string message) => NativeJavaObject.Value.Call("wtf", message);

    public static void Wtf(string tag, string message) => NativeJavaObject.Value.Call("wtf", tag, message);
}
