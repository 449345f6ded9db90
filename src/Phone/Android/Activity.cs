/*
 * Stands in for the Android classes through which the app reaches its activity and what hangs on
 * it. Calls start at EnginePlayer.currentActivity; the activity keeps one window and one player,
 * so state set on them is there at the next call, while resources and metrics hold nothing and are
 * made anew.
 */
using Engine;

namespace Phone;

[JavaName("android.app.Activity")]
internal sealed class Activity
{
    private readonly Window window = new();
    private readonly Player player = new();

    public Window getWindow() => window;

    public Player getPlayer() => player;

    public Resources getResources() => new();

    /// <summary>
    /// Knows just "vibrator"; another name gives null, as a missing vibrator does. A state that is
    /// neither Works nor Missing throws.
    /// </summary>
    public object? getSystemService(string name) => name != "vibrator"
        ? null
        : Device.Current.Settings.Vibration.Vibrator switch
        {
            VibratorState.Works => new VibratorService(),
            VibratorState.Missing => null,
            _ => throw new JavaException("The vibrator does not answer"),
        };

    public void runOnUiThread(JavaProxy runnable) => runnable.Answer("run");
}

/// <summary>The Java class that starts the app and holds its activity.</summary>
[JavaName("com.hollin.engine.EnginePlayer")]
internal static class EnginePlayer
{
    private static readonly AppValue<Activity> Running = new(() => new Activity());

    public static Activity currentActivity => Running.Value;
}

[JavaName("android.os.Build$VERSION")]
internal static class BuildVersion
{
    public static int SDK_INT => Device.Current.Settings.PlatformLevel;
}

[JavaName("android.content.res.Resources")]
internal sealed class Resources
{
    public DisplayMetrics getDisplayMetrics() => new();
}

[JavaName("android.util.DisplayMetrics")]
internal sealed class DisplayMetrics
{
    /// <summary>
    /// Read from the display at each access.
    /// </summary>
    public float density => Game.Current.Display.PixelsPerDp;
}
