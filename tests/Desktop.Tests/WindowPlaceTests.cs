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
}
