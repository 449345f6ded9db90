/*
 * Checks when ShownFrame takes a newly drawn list for the one already shown. Keep remembers a list
 * with the window size and a second vector, and Equals compares them with the present ones. The
 * scene has a viewport with one image inside and one scrolled away, and a label beside them. Each
 * case changes one thing, runs a frame and compares.
 */
using System.Numerics;
using Desktop;
using Engine;

namespace DesktopTests;

public class ShownFrameTests
{
    private static readonly Vector2 WindowSize = new(540, 960);

    [Fact]
    public void Whatever_a_player_can_see_has_the_frame_drawn_and_nothing_else()
    {
        Label label = null!;
        UiRect view = null!, seen = null!, scrolledAway = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            view = UiRect.Create("view", canvas);
            view.SizeDelta = new Vector2(400);
            view.Object.Add<Viewport>();
            (seen, scrolledAway) = (AddImage(0), AddImage(600));
            label = UiRect.Create("label", canvas).Object.Add<Label>(label => label.Text = "12");
        });
        var shown = new ShownFrame();
        // The list is fetched once and compared after later frames, so Keep has to remember its
        // contents and not just the reference.
        var list = game.Game.Drawing.List;
        game.Frame();
        // Nothing has been kept yet, so even the first frame counts as new.
        Assert.False(shown.Equals(list, WindowSize, Vector2.Zero));

        // The cases build on each other, so their order matters. The far image first moves from
        // (0, 600) to (1, 601), still out of view, and is then set to (1, 1), inside it. When the
        // view shrinks at the end, it is the only image left there, as the other is switched off.
        AssertChanges(false, () => { });
        AssertChanges(false, () => scrolledAway.AnchoredPosition += Vector2.One);
        AssertChanges(true, () => scrolledAway.AnchoredPosition = Vector2.One);
        AssertChanges(true, () => seen.AnchoredPosition += Vector2.One);
        AssertChanges(true, () => seen.Object.Get<Image>()!.Color = Color.Black);
        AssertChanges(true, () => seen.Object.SetActive(false));
        // The picture of the text changes, and nothing else.
        AssertChanges(true, () => label.Color = Color.Black);
        AssertChanges(true, () => view.SizeDelta = new Vector2(50));

        Assert.False(shown.Equals(list, WindowSize * 2, Vector2.Zero));
        Assert.False(shown.Equals(list, WindowSize, Vector2.UnitX));

        UiRect AddImage(float y)
        {
            var rect = UiRect.Create("image", view.Object);
            rect.AnchoredPosition = new Vector2(0, y);
            rect.Object.Add<Image>();
            return rect;
        }

        // Keeps the list as it stands before the change, so each case is measured against the one
        // before it. True means that the frame has to be drawn.
        void AssertChanges(bool expected, Action change)
        {
            shown.Keep(list, WindowSize, Vector2.Zero);
            change();
            game.Frame();
            Assert.Equal(expected, !shown.Equals(list, WindowSize, Vector2.Zero));
        }
    }
}
