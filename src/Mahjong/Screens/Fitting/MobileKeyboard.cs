/*
 * Asks Android, through the Java objects of the running activity, how much height the keyboard
 * takes. A failing Java call counts as no keyboard, so callers cannot tell the two apart.
 */
using Engine;
using Ostrel;
using Phone;

namespace Mahjong;

public static class MobileKeyboard
{
    /// <summary>How much of the display the phone's own keyboard covers, in pixels; 0 without one.</summary>
    /// <param name="includeInput">Whether the text field above it counts as well.</param>
    public static int GetKeyboardSize(bool includeInput)
    {
        try
        {
            using var engine = new JavaClass(NativeAndroid.PlayerClassName);
            using var activity = engine.GetStatic<JavaObject>("currentActivity");
            using var player = activity.Call<JavaObject>("getPlayer");
            using var view = player.Call<JavaObject>("getView");
            using var dialog = player.Call<JavaObject?>("getSoftInputDialog");
            if (dialog is null)
            {
                return 0;
            }
            using var frame = new JavaObject("android.graphics.Rect");
            view.Call("getWindowVisibleDisplayFrame", frame);
            // What the visible frame lacks of the display's height is covered: 2400 - 1500 = 900,
            // or 1020 with a text field of 120.
            return (includeInput ? GetHeight(dialog) : 0) + Game.Current.Display.Height - frame.Call<int>("height");
        }
        catch (JavaException)
        {
            return 0;
        }
    }

    /// <summary>
    /// Measures the whole window of the dialog; a JavaException from here ends in the caller's
    /// catch.
    /// </summary>
    private static int GetHeight(JavaObject dialog)
    {
        using var window = dialog.Call<JavaObject>("getWindow");
        using var view = window.Call<JavaObject>("getDecorView");
        return view.Call<int>("getHeight");
    }
}
