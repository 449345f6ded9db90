using Desktop;
using Microsoft.Xna.Framework;

namespace DesktopTests;

public class WindowPlaceTests
{
    private static readonly Rectangle Laptop = new(0, 0, 1280, 800);
    private static readonly Rectangle Beside = new(1280, 0, 3840, 2160);

    public static TheoryData<Rectangle, Rectangle[], Rectangle> Places => new()
    {
        { new(100, 30, 400, 700), [Laptop], new(100, 30, 400, 700) },
        // Over the edge: back in, with room for the title bar.
        { new(-50, -20, 400, 700), [Laptop], new(0, 40, 400, 700) },
        // Its screen has been unplugged.
        { new(3000, 900, 900, 1440), [Laptop], new(830, 40, 450, 720) },
        // Between two screens: onto the one that held most of it.
        { new(1200, 900, 900, 1600), [Laptop, Beside], new(1280, 520, 900, 1600) },
        // Such numbers can only come from a damaged file.
        { new(int.MaxValue, 40, 400, 700), [Laptop], new(880, 40, 400, 700) },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void A_window_comes_back_where_it_was_as_far_as_the_screens_allow(
        Rectangle closed, Rectangle[] screens, Rectangle opened)
    {
        using var game = new TestGame();
        Assert.Null(WindowPlace.Read(game.Game.Preferences, screens));
        foreach (var isMaximized in new[] { false, true })
        {
            WindowPlace.Write(game.Game.Preferences, closed, isMaximized);
            Assert.Equal(opened, WindowPlace.Read(game.Game.Preferences, screens));
            Assert.Equal(isMaximized, WindowPlace.WasMaximized(game.Game.Preferences));
        }
    }

    public static TheoryData<Rectangle, Rectangle, Rectangle[], Rectangle> MaximizedWindows => new()
    {
        // Far over the edge of the only screen, it keeps its place.
        { new(1100, 700, 400, 700), Laptop, [Laptop], new(1100, 700, 400, 700) },
        { new(1300, 30, 400, 700), Beside, [Laptop, Beside], new(1300, 30, 400, 700) },
        // Sent to the other screen, there and back.
        { new(100, 30, 400, 700), Beside, [Laptop, Beside], new(3000, 730, 400, 700) },
        { new(3000, 730, 400, 700), Laptop, [Laptop, Beside], new(440, 50, 400, 700) },
        // As high as that screen, it leaves room for its title bar.
        { new(1300, 30, 400, 790), Laptop, [Laptop, Beside], new(440, 40, 364, 720) },
        // The other screen was attached after the start.
        { new(100, 30, 400, 700), Beside, [Laptop], new(3000, 730, 400, 700) },
        // Both screens show the same, one of them more of it.
        { new(100, 30, 400, 700), new(0, 0, 1920, 1080), [Laptop, new(0, 0, 1920, 1080)], new(100, 30, 400, 700) },
        // It never had another size.
        { default, Laptop, [Laptop, Beside], default },
        { default, Beside, [Laptop, Beside], new(2700, 280, 1000, 1600) },
    };

    [Theory]
    [MemberData(nameof(MaximizedWindows))]
    public void A_maximised_window_is_restored_on_the_screen_that_it_fills(
        Rectangle place, Rectangle maximized, Rectangle[] screens, Rectangle restored) =>
        Assert.Equal(restored, WindowPlace.Follow(place, maximized, screens, _ => new(1000, 1600)));
}
