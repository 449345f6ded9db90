using Engine;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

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

    /// <summary>Where a maximised window is restored to. If it has moved to another screen, that is in the middle
    /// there.</summary>
    /// <param name="place">Where it was restored to until now. Empty if that is not known.</param>
    /// <param name="maximized">Where it lies.</param>
    /// <param name="screens">Those that were there at the start.</param>
    /// <param name="chooseSize">Tells the size of a window that has none to go back to.</param>
    public static Rectangle Follow(
        Rectangle place, Rectangle maximized, IReadOnlyList<Rectangle> screens, Func<Rectangle, Vector2> chooseSize)
    {
        // A screen that was attached after the start counts as far as the window fills it.
        Rectangle[] all = [.. screens, maximized];
        var screen = FindScreen(maximized, all);
        if (screen == FindScreen(place, all) || screen.Contains(place))
        {
            return place;
        }
        var size = place.IsEmpty ? chooseSize(screen) : new Vector2(place.Width, place.Height);
        var corner = screen.Center.ToVector2().ToNumerics() - size / 2;
        return MoveOnto(new Rectangle((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y), screen);
    }

    /// <summary>The screen on which most of a window lies.</summary>
    private static Rectangle FindScreen(Rectangle window, IReadOnlyList<Rectangle> screens) =>
        screens.MaxBy(screen => Area(Rectangle.Intersect(screen, window)));

    /// <summary>Leaves a window that can be seen as it is. Any other comes onto its screen.</summary>
    private static Rectangle Fit(Rectangle place, IReadOnlyList<Rectangle> screens)
    {
        var screen = FindScreen(place, screens);
        return screen.Contains(place) ? place : MoveOnto(place, screen);
    }

    /// <summary>Makes the window smaller if need be.</summary>
    private static Rectangle MoveOnto(Rectangle place, Rectangle screen)
    {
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
