/*
 * Sends what the app writes to the phone's log on to the running game's log, reducing the Java
 * levels to three: information, warning and error. Each form with a tag builds one text and hands
 * it to the form without.
 */
using Engine;

namespace Phone;

/// <summary>The phone's system log. On this phone it is the game's own log.</summary>
[JavaName("com.hollin.android.nativeplugins.NativeLogger")]
internal sealed class NativeLogger
{
    private static Log Log => Game.Current.Log;

    /// <summary>
    /// A null message is logged as an empty text.
    /// </summary>
    public void v(string? message) => Log.Info(message ?? "");

    /// <summary>
    /// A null tag or message leaves its place empty, so a null tag with "ready" gives ": ready".
    /// </summary>
    public void v(string? tag, string? message) => v($"{tag}: {message}");

    public void d(string? message) => Log.Info(message ?? "");

    public void d(string? tag, string? message) => d($"{tag}: {message}");

    public void i(string? message) => Log.Info(message ?? "");

    public void i(string? tag, string? message) => i($"{tag}: {message}");

    public void w(string? message) => Log.Warning(message ?? "");

    public void w(string? tag, string? message) => w($"{tag}: {message}");

    public void e(string? message) => Log.Error(message ?? "");

    public void e(string? tag, string? message) => e($"{tag}: {message}");

    /// <summary>
    /// Logged as an ordinary error, just like e; the app goes on running.
    /// </summary>
    public void wtf(string? message) => Log.Error(message ?? "");

    public void wtf(string? tag, string? message) => wtf($"{tag}: {message}");
}
