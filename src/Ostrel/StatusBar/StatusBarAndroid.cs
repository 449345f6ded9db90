/*
 * Turns two wishes, visible bar and black text, into calls on the Android window. An Applier
 * merges its wishes into the shared State and, if something changed, ApplyStates picks the way by
 * API level: the insets controller from 30 on, flag words below that. The calls are posted to the
 * UI thread and read State there. On the flag way, what the phone reports is written back, and the
 * next change is compared with that.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>
/// Shows or hides Android's status bar. The window changes later, on the phone's own thread, and takes the wishes that
/// hold by then.
/// </summary>
public static class StatusBarAndroid
{
    private const int SYSTEM_UI_FLAG_HIDE_NAVIGATION = 0x2;
    private const int SYSTEM_UI_FLAG_FULLSCREEN = 0x4;
    private const int SYSTEM_UI_FLAG_IMMERSIVE_STICKY = 0x1000;
    private const int SYSTEM_UI_FLAG_LIGHT_STATUS_BAR = 0x2000;
    private const int FLAG_FORCE_NOT_FULLSCREEN = 0x800;
    private const int WINDOW_FLAG_FULLSCREEN = 0x400;
    private const int WINDOW_FLAG_LAYOUT_IN_SCREEN = 0x100;
    private const int WINDOW_FLAG_TRANSLUCENT_STATUS = 0x4000000;
    private const int WINDOW_INSETS_STATUS_BAR = 0x1;
    private const int WINDOW_INSETS_NAVIGATION_BAR = 0x2;
    private const int INSETS_CONTROLLER_API_VERSION = 30;
    /// <summary>
    /// All 32 bits set: as the mask of setFlags it makes the given value replace the window's flags
    /// as a whole.
    /// </summary>
    private const int EveryFlag = -1;

    /// <summary>
    /// Starts with both wishes false and both flag words 0.
    /// </summary>
    private static readonly AppValue<State> Running = new(() => new State());

    /// <summary>What was last asked of the system's bars, then what the phone reported back.</summary>
    public static int LastSetUiVisibilityValue => Running.Value.UiVisibility;

    /// <summary>The window flags last asked for, then those that the phone reported back.</summary>
    public static int LastWindowSetFlags => Running.Value.WindowFlags;

    private static void ApplyStates(State state)
    {
        using var version = new JavaClass("android.os.Build$VERSION");
        if (version.GetStatic<int>("SDK_INT") >= INSETS_CONTROLLER_API_VERSION)
        {
            // This way leaves UiVisibility and WindowFlags untouched, so the flag words shown for
            // debugging do not follow it.
            RunOnUiThread(() => ApplyInsets(state));
            return;
        }
        // The bars are hidden here even when the status bar is wanted; the window flags below
        // decide that. White text gives 0x1006, black text 0x3006.
        var uiVisibility = SYSTEM_UI_FLAG_IMMERSIVE_STICKY | SYSTEM_UI_FLAG_FULLSCREEN | SYSTEM_UI_FLAG_HIDE_NAVIGATION
            | (state.IsTextBlack ? SYSTEM_UI_FLAG_LIGHT_STATUS_BAR : 0);
        if (uiVisibility != state.UiVisibility)
        {
            // Stored before posting, because the posted action reads the value from State.
            state.UiVisibility = uiVisibility;
            RunOnUiThread(() => ApplyUiVisibility(state));
        }
        // Hidden gives 0x100 + 0x400 = 0x500; visible gives 0x4000900.
        var windowFlags = WINDOW_FLAG_LAYOUT_IN_SCREEN
            | (state.IsVisible ? WINDOW_FLAG_TRANSLUCENT_STATUS | FLAG_FORCE_NOT_FULLSCREEN : WINDOW_FLAG_FULLSCREEN);
        if (windowFlags != state.WindowFlags)
        {
            state.WindowFlags = windowFlags;
            RunOnUiThread(() => ApplyWindowFlags(state));
        }
    }

    private static void ApplyUiVisibility(State state)
    {
        using var window = GetWindow();
        using var decorView = window.Call<JavaObject>("getDecorView");
        // The brackets pass one argument that is null, which removes the listener, rather than no
        // argument list.
        decorView.Call("setOnSystemUiVisibilityChangeListener", [null]);
        decorView.Call("setSystemUiVisibility", state.UiVisibility);
        // The phone may report something other than what was asked; the next change then sees a
        // difference and asks again.
        state.UiVisibility = decorView.Call<int>("getSystemUiVisibility");
    }

    private static void ApplyWindowFlags(State state)
    {
        using var window = GetWindow();
        window.Call("setFlags", state.WindowFlags, EveryFlag);
        state.WindowFlags = NativeAndroid.GetWindowFlags();
    }

    /// <summary>From the level that has insets on. The colour of the text stays as it is.</summary>
    private static void ApplyInsets(State state)
    {
        using var window = GetWindow();
        using (var decorView = window.Call<JavaObject>("getDecorView"))
        {
            // Clears the older visibility flags, so that the insets controller below decides about
            // the bars.
            decorView.Call("setSystemUiVisibility", 0);
        }
        if (state.IsVisible)
        {
            // Lets the content reach under the bar, whose colour 0 is fully transparent.
            window.Call("setDecorFitsSystemWindows", false);
            window.Call("setStatusBarColor", 0);
        }
        using var insetsController = window.Call<JavaObject>("getInsetsController");
        insetsController.Call(state.IsVisible ? "show" : "hide", WINDOW_INSETS_STATUS_BAR);
        insetsController.Call("hide", WINDOW_INSETS_NAVIGATION_BAR);
    }

    private static JavaObject GetWindow() => NativeAndroid.EngineActivity.Call<JavaObject>("getWindow");

    /// <summary>
    /// Android runs the action at once if the caller is already on the UI thread, otherwise later.
    /// </summary>
    private static void RunOnUiThread(Action action) =>
        NativeAndroid.EngineActivity.Call("runOnUiThread", new JavaRunnable(action));

    /// <summary>
    /// Written by the caller of Apply and read on the UI thread, hence volatile.
    /// </summary>
    private sealed class State
    {
        public volatile bool IsVisible;
        public volatile bool IsTextBlack;
        public volatile int UiVisibility;
        public volatile int WindowFlags;
    }

    /// <summary>Collects wishes; only <see cref="Apply"/> makes them count.</summary>
    public sealed class Applier
    {
        /// <summary>
        /// Null means no wish: Apply then keeps the value that holds.
        /// </summary>
        private bool? isStatusBarVisible;
        private bool? isStatusBarTextColorBlack;

        public Applier SetStatusBarVisibility(bool visible)
        {
            isStatusBarVisible = visible;
            return this;
        }

        public Applier SetStatusBarTextColorBlack(bool black)
        {
            isStatusBarTextColorBlack = black;
            return this;
        }

        /// <summary>Asks nothing of the phone when the wishes are what holds already.</summary>
        public void Apply()
        {
            var state = Running.Value;
            var isVisible = isStatusBarVisible ?? state.IsVisible;
            var isTextBlack = isStatusBarTextColorBlack ?? state.IsTextBlack;
            if (isVisible == state.IsVisible && isTextBlack == state.IsTextBlack)
            {
                return;
            }
            // Both wishes must be stored before ApplyStates, which reads them from State.
            state.IsVisible = isVisible;
            state.IsTextBlack = isTextBlack;
            ApplyStates(state);
        }
    }
}
