/*
 * Plays through the pages of GalleryScene by tapping, dragging, typing and turning the wheel, then
 * reads the result from the scene itself. Open builds one page and lets it settle, and components
 * are then looked up by type, or by name through Find, so the tests depend on object names in the
 * gallery.
 */
using System.Numerics;
using Engine;
using Kit;

namespace KitTests;

/// <summary>Uses each widget of the gallery as a player does.</summary>
public class GalleryTests
{
    [Fact]
    public void Buttons_answer_unless_they_are_switched_off()
    {
        using var game = Open("buttons");
        var taps = Find<Label>("Taps");
        var buttons = game.Game.Scenes.FindAll<Button>()
            .Where(button => button.Object.Parent!.Name == "Buttons").ToArray();
        foreach (var button in buttons)
        {
            var isOn = button.Interactable;
            var before = int.Parse(taps.Text);
            game.Tap(button);
            Assert.Equal(before + (isOn ? 1 : 0), int.Parse(taps.Text));
        }
        // One button is switched off and adds nothing, so the total is one less than the number of
        // buttons.
        Assert.Equal(buttons.Length - 1, int.Parse(taps.Text));
    }

    [Fact]
    public void Rows_answer_the_player_and_follow_one_another()
    {
        using var game = Open("rows");
        var toggles = game.Game.Scenes.FindAll<Toggle>();
        game.Tap(toggles[0]);
        game.Tap(game.Game.Scenes.Find<Slider>()!);
        game.Run(0.5);
        Assert.All(toggles, toggle => Assert.True(toggle.IsOn));
        // Formatted here rather than written out, because the look of a percentage depends on the
        // culture the test runs in.
        Assert.Contains(game.Game.Scenes.FindAll<Label>(), label => label.Text == $"{0.5:P0}");

        game.Tap(game.Game.Scenes.Find<TextField>()!);
        game.Game.Input.Type("tea");
        game.Frame();
        Assert.Equal("tea", Find<Label>("Text").Text);
    }

    [Fact]
    public void A_list_follows_the_finger_its_scrollbar_and_the_wheel()
    {
        using var game = Open("parts");
        var scroll = game.Game.Scenes.Find<ScrollView>()!;
        var start = scroll.Content.AnchoredPosition.Y;
        var middle = TestGame.PointOf(scroll);
        game.Drag(middle, middle + new Vector2(0, 300));
        Assert.True(scroll.Content.AnchoredPosition.Y > start + 200);

        var bar = game.Game.Scenes.Find<Scrollbar>()!;
        // The target is the corner of the display, beyond the end of the bar, so the position
        // stops at exactly 0. Two wheel steps up then move list and bar a little way back.
        game.Drag(TestGame.PointOf(bar), Vector2.Zero);
        Assert.Equal(0, scroll.NormalizedPosition.Y);
        game.Game.Input.Wheel(middle, new Vector2(0, 2));
        game.Frame();
        Assert.InRange(bar.Value, 0.01f, 0.1f);
    }

    [Fact]
    public void Only_uncovered_tiles_can_be_taken()
    {
        using var game = Open("tiles");
        var corner = game.Game.Scenes.FindAll<BoxCollider>().Min(box => box.Object.Position.X);
        Assert.Equal(29, CountTiles());
        // The smallest X is negative in a board around the origin, so -2 would give the point (-2,
        // 2) at the upper left. The tile there is covered and has to stay, while the one near the
        // middle can go.
        game.Tap(Camera.Main!.WorldToDisplay(new Vector3(corner, -corner, 0)));
        game.Run(1);
        Assert.Equal(29, CountTiles());
        game.Tap(Camera.Main!.WorldToDisplay(new Vector3(0.5f, 0.5f, 0)));
        game.Run(1);
        Assert.Equal(28, CountTiles());

        int CountTiles() => game.Game.Scenes.FindAll<BoxCollider>().Count;
    }

    private static TestGame Open(string page)
    {
        var game = new TestGame(() => new GalleryScene(page).Build());
        game.Run(2);
        return game;
    }

    /// <summary>
    /// Searches the current game, so Open must have run before; First throws if no component has
    /// the name.
    /// </summary>
    private static T Find<T>(string name) where T : Component =>
        Game.Current.Scenes.FindAll<T>().First(component => component.Object.Name == name);
}
