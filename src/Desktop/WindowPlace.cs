using Engine;
using Microsoft.Xna.Framework;

namespace Desktop;

/// <summary>Keeps the window's place and size from one start to the next.</summary>
internal static class WindowPlace
{
    /// <summary>Stays free above and below a window that has to move, for its title bar: how high that is and whether
    /// the place counts from it depends on the system.</summary>
    private const int TitleBar = 40;

    private const string MaximizedKey = "WindowMaximized";

    /// <param name="preferences">Those that hold it.</param>
    /// <param name="place">That to which a maximised window is restored.</param>
    /// <param name="isMaximized">Whether the window is maximised.</param>
    public static void Write(Preferences preferences, Rectangle place, bool isMaximized)
    {
        preferences.SetInt(MaximizedKey, isMaximized ? 1 : 0);
        preferences.SetInt("WindowX", place.X);
        preferences.SetInt("WindowY", place.Y);
        preferences.SetInt("WindowWidth", place.Width);
        preferences.SetInt("WindowHeight", place.Height);
    }

    /// <summary>Whether the last window was maximised when it closed.</summary>
    public static bool WasMaximized(Preferences preferences) => preferences.GetInt(MaximizedKey) == 1;

    /// <summary>None before the first window has closed, and where a maximised one has no place to go back to.</summary>
    /// <param name="preferences">Those that hold it.</param>
    /// <param name="screens">Those that are there now.</param>
    public static Rectangle? Read(Preferences preferences, IReadOnlyList<Rectangle> screens)
    {
        var place = new Rectangle(Get("WindowX"), Get("WindowY"), Get("WindowWidth"), Get("WindowHeight"));
        return place.Width > 0 && place.Height > 0 ? Fit(place, screens) : null;

        // No screen is larger, and the sum of two such numbers is still one.
        int Get(string name) => Math.Clamp(preferences.GetInt(name), short.MinValue, short.MaxValue);
    }

    /// <summary>Leaves a window that can be seen as it is. Any other comes onto the screen on which most of it lies, made
    /// smaller if need be.</summary>
    private static Rectangle Fit(Rectangle place, IReadOnlyList<Rectangle> screens)
    {
        var screen = screens.MaxBy(screen => Area(Rectangle.Intersect(screen, place)));
        if (screen.Contains(place))
        {
            return place;
        }
        screen.Inflate(0, -TitleBar);
        var scale = Math.Min(1, Math.Min((float)screen.Width / place.Width, (float)screen.Height / place.Height));
        var (width, height) = ((int)(place.Width * scale), (int)(place.Height * scale));
        return new Rectangle(
            Math.Clamp(place.X, screen.Left, screen.Right - width),
            Math.Clamp(place.Y, screen.Top, screen.Bottom - height),
            width, height);
    }

    private static long Area(Rectangle rectangle) => (long)rectangle.Width * rectangle.Height;
}
