/*
 * Checks where canvases put their images, how these fade and in which order they are drawn, all
 * read from the quads in the drawing list after a frame. Scenes are built in TestGame's set-up
 * callback, changed by the test and shown again. Where only places matter, Shown turns the quads
 * into rectangles; where order matters, every object gets a colour made from its name, so that a
 * quad can be traced back to it.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class UiCanvasTests
{
    /// <summary>
    /// Twice as wide as it is high, which lets a square box show whether proportions are kept.
    /// </summary>
    private static readonly Sprite Disc = new("disc", new TestPicture(40, 20));

    private static Image Named(string name, SceneObject? parent, float alpha = 1)
    {
        var image = UiRect.Create(name, parent).Object.Add<Image>();
        image.Color = Color.White.WithAlpha(alpha);
        return image;
    }

    /// <summary>
    /// Runs a frame first, so changes made just before are included. The rectangles come in drawing
    /// order and use only Across.X and Up.Y, which describes quads that are not turned.
    /// </summary>
    private static List<Rect> Shown(TestGame game)
    {
        game.Frame();
        var shown = new List<Rect>();
        foreach (var quad in game.Game.Drawing.List.Quads)
        {
            shown.Add(new Rect(quad.Origin.X, quad.Origin.Y, quad.Across.X, quad.Up.Y));
        }
        return shown;
    }

    [Fact]
    public void Changing_between_display_and_camera_moves_nothing_on_the_display()
    {
        Canvas canvas = null!;
        Camera camera = null!;
        var sizeSeenByHook = Vector2.Zero;
        using var game = new TestGame(() =>
        {
            camera = new SceneObject("camera") { LocalPosition = new Vector3(3, 4, -10) }.Add<Camera>();
            var hook = new SceneObject("first").Add<CreationHook>();
            canvas = new SceneObject("canvas").Add<Canvas>(canvas =>
            {
                // With Match 0 the width alone sets the scale: 1080 / 540 = 2. The canvas then
                // measures 540 by 960, and margins of 10 and 20 leave a panel of 530 by 940. With
                // Match 1 the height decides: 1920 / 2000 = 0.96.
                canvas.ReferenceSize = new Vector2(540, 2000);
                canvas.Match = 0;
            });
            var panel = Named("panel", canvas.Object).Rect.Stretch(left: 10, bottom: 20);
            // The hook belongs to an object made before the canvas and gets its action only now.
            // OnCreated must therefore run after the set-up, and must already find the final
            // layout.
            hook.Created = () => sizeSeenByHook = panel.Size;
        });
        Assert.Equal(new Vector2(530, 940), sizeSeenByHook);
        Assert.Equal(2, canvas.ScaleFactor);
        var before = Shown(game);
        Assert.Equal([new Rect(20, 40, 1060, 1880)], before);

        canvas.Camera = camera;
        AssertSame(before, Shown(game));
        // Neither the size nor the place of the camera may show, since the canvas has to follow
        // both.
        camera.Size = 12;
        camera.Object.LocalPosition = new Vector3(-7, 0, -10);
        AssertSame(before, Shown(game));
        canvas.Camera = null;
        AssertSame(before, Shown(game));

        canvas.Match = 1;
        Assert.Equal(0.96f, canvas.ScaleFactor, 0.0001f);

        static void AssertSame(List<Rect> expected, List<Rect> shown)
        {
            var (a, b) = (Assert.Single(expected), Assert.Single(shown));
            // Going through the camera costs some precision, so places and sizes may differ by a
            // hundredth in total.
            Assert.True(Vector2.Distance(a.Position, b.Position) + Vector2.Distance(a.Size, b.Size) < 0.01f, $"{b}");
        }
    }

    private sealed class CreationHook : Component
    {
        public Action Created { get; set; } = () => { };

        protected override void OnCreated() => Created();
    }

    [Fact]
    public void Groups_fade_everything_below_them_and_a_disabled_canvas_hides_it()
    {
        Canvas canvas = null!;
        Canvas page = null!;
        CanvasGroup outer = null!;
        Image image = null!;
        using var game = new TestGame(() =>
        {
            canvas = new SceneObject("canvas").Add<Canvas>();
            outer = UiRect.Create("outer", canvas.Object).Object.Add<CanvasGroup>();
            page = UiRect.Create("page", outer.Object).Object.Add<Canvas>();
            page.Object.Add<CanvasGroup>().Alpha = 0.5f;
            image = Named("image", page.Object, alpha: 0.5f);
        });
        outer.FadeTo(0.5f, 1);
        game.Run(1.1);
        // Two groups and the image each give one half: 0.5 * 0.5 * 0.5 = 0.125. The canvas between
        // the groups does not stop the outer one.
        Assert.Equal(0.125f, game.Game.Drawing.List.Quads[0].Top.A, 0.001f);

        page.Enabled = false;
        Assert.Empty(Shown(game));
        // Disabling a canvas stops the drawing only; the components below it keep running.
        Assert.True(image.IsRunning);
        // Sorting on its own does not free the inner canvas from the groups above it, nor from the
        // outer canvas being disabled below.
        page.Enabled = page.OverridesSorting = true;
        Assert.Single(Shown(game));
        Assert.Equal(0.125f, game.Game.Drawing.List.Quads[0].Top.A, 0.001f);
        canvas.Enabled = false;
        Assert.Empty(Shown(game));
    }

    [Fact]
    public void Everything_is_drawn_in_one_order()
    {
        SortingLayer.Define("UiCanvasTests");
        var front = SortingLayer.Named("UiCanvasTests");
        Canvas hud = null!;
        Canvas button = null!;
        SortingGroup bar = null!;
        using var game = new TestGame(() =>
        {
            var camera = new SceneObject("camera").Add<Camera>();
            bar = new SceneObject("bar").Add<SortingGroup>();
            // While the group is off, its tiles sort singly by depth among the others, which puts
            // "middle" at 3 between "far" at 5 and "near" at 1.
            bar.Enabled = false;
            bar.SortingLayer = front;
            bar.Order = 1;
            Tile("far", bar.Object, 5);
            Tile("near", bar.Object, 1);
            Tile("middle", null, 3);
            hud = new SceneObject("hud").Add<Canvas>();
            hud.SortingLayer = front;
            button = Named("button", hud.Object).Object.Add<Canvas>();
            Named("plate", hud.Object);
            Named("dim", new SceneObject("highlight").Add<Canvas>(canvas =>
            {
                canvas.Camera = camera;
                canvas.SortingLayer = front;
            }).Object);
        });
        // A canvas without a camera comes after everything seen by cameras, even after "dim" in
        // the front layer. Within it the tree decides, so "button" precedes "plate".
        Assert.Equal("far middle near dim button plate", Order());

        // With a camera the canvas competes by layer and order, and -1 puts it before "dim" at 0
        // in the same layer.
        hud.Camera = Camera.Main;
        hud.Order = -1;
        Assert.Equal("far middle near button plate dim", Order());

        button.OverridesSorting = true;
        button.SortingLayer = front;
        button.Order = 5;
        // The group now holds its tiles together in the front layer at order 1, behind "button" at
        // 5 and ahead of "dim" at 0. "middle" stays alone in the default layer.
        bar.Enabled = true;
        Assert.Equal("middle plate dim far near button", Order());

        hud.Camera = null;
        Assert.Equal("middle dim far near plate button", Order());

        button.OverridesSorting = false;
        button.Object.MoveToFront();
        Assert.Equal("middle dim far near plate button", Order());

        void Tile(string name, SceneObject? parent, float z)
        {
            var tile = new SceneObject(name, parent) { LocalPosition = new Vector3(0, 0, z) };
            tile.Add<SpriteDrawer>(drawer =>
            {
                drawer.Sprite = Disc;
                drawer.Color = Mark(name);
            });
        }

        string Order()
        {
            // Images are made white, so they need their marks before the frame is drawn; tiles got
            // theirs when they were made.
            foreach (var image in game.Game.Scenes.FindAll<Image>())
            {
                image.Color = Mark(image.Object.Name);
            }
            game.Frame();
            var names = new[] { "far", "near", "middle", "button", "plate", "dim" };
            var order = new List<string>();
            foreach (var quad in game.Game.Drawing.List.Quads)
            {
                var color = quad.Top;
                // Single throws when a colour fits no name or several, so a new name needs a mark
                // unlike the others.
                order.Add(names.Single(name => Mark(name) == color));
            }
            return string.Join(' ', order);
        }

        // Length and the first two letters tell the names apart: "far" and "dim" are equally long
        // but begin differently. Dividing keeps the parts for these names between 0 and 1.
        static Color Mark(string name) => new(name.Length / 10f, name[0] / 200f, name[1] / 200f);
    }

    [Fact]
    public void Images_fill_and_shade_their_rectangle()
    {
        GradientImage image = null!;
        using var game = new TestGame(() =>
        {
            var canvas = new SceneObject("canvas").Add<Canvas>();
            image = UiRect.Create("image", canvas.Object).Place(Vector2.Zero, new Vector2(80), new Vector2(40))
                .Object.Add<GradientImage>();
        });
        image.Sprite = Disc;
        image.PreservesAspect = true;
        // The sprite of 40 by 20 fits the box of 80 as 80 by 40 and is centred, from y 20 to 60. A
        // quarter of it is then 20 wide from the left, or 10 high from the top at y 50.
        Assert.Equal([new Rect(0, 20, 80, 40)], Shown(game));

        image.FillTo(0.25f, 0);
        Assert.Equal([new Rect(0, 20, 20, 40)], Shown(game));
        Assert.Equal(new Vector2(0.25f, 1), game.Game.Drawing.List.Quads[0].PartMax);

        image.FillFrom = FillFrom.Top;
        Assert.Equal([new Rect(0, 50, 80, 10)], Shown(game));

        // A sprite that keeps its corners becomes shorter, down to the corners.
        image.PreservesAspect = false;
        image.FillFrom = FillFrom.Left;
        image.Sprite = Disc with { Slice = new Margins(15, 0, 15, 0) };
        // A quarter of 80 would be 20, but the two kept sides need 15 + 15 = 30, so the width
        // stops there.
        Assert.Equal(30, Shown(game).Sum(quad => quad.Width));

        image.Sprite = Disc;
        image.FillAmount = 1;
        // Keys count from the top down. Each pair of neighbours gives a quad: the first covers the
        // top quarter, 20 high, from white to black, and the second the remaining 60.
        image.Keys = [new ColorKey(0, Color.White), new ColorKey(0.25f, Color.Black), new ColorKey(1, Color.White)];
        Assert.Equal([new Rect(0, 60, 80, 20), new Rect(0, 0, 80, 60)], Shown(game));
        Assert.Equal(
            (Color.Black, Color.White), (game.Game.Drawing.List.Quads[0].Bottom, game.Game.Drawing.List.Quads[0].Top));
        Assert.Equal(0.25f, game.Game.Drawing.List.Quads[1].PartMin.Y);
    }
}
