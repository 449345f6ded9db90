/*
 * Drives a page scroller and a recycling grid through a running test game, with drags and frames
 * as a player would cause them, and checks what is then in view. Each test builds its view inside
 * the OnCanvas callback and keeps the scroller or grid in a local that this callback fills. The
 * local functions at the end of the tests hold the repeated steps and checks, and read the
 * collections that the scroller's and grid's callbacks fill.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class PagesTests
{
    [Fact]
    public void Pages_come_to_rest_whole_however_they_are_turned_and_tell_what_is_in_view()
    {
        PageScroller scroller = null!;
        var (visible, turned) = (new SortedSet<int>(), new List<int>());
        using var game = TestGame.OnCanvas(canvas =>
        {
            var view = UiRect.Create("view", canvas).Place(Vector2.Zero, new Vector2(400), new Vector2(200)).Object;
            view.Add<Viewport>();
            view.Add<ScrollView>(scroll => scroll.Content = UiRect.Create("content", view));
            scroller = view.Add<PageScroller>();
        });
        // SortedSet.Add and Remove return false when they change nothing, so a page reported twice
        // in a row fails here.
        scroller.BecameVisible = page => Assert.True(visible.Add(page));
        scroller.BecameInvisible = page => Assert.True(visible.Remove(page));
        scroller.PageChanged = turned.Add;
        var pages = Enumerable.Range(0, 4).Select(number => scroller.AddPage($"page {number}")).ToArray();
        // Game time stands still from here on, yet the pages must glide and come to rest.
        game.Game.Time.Scale = 0;
        game.Frame();
        Assert.Equal([0], visible);

        // The view is 400 wide: a swipe of 40, a tenth of it, falls back, while 100, a quarter,
        // turns the page. On page 0 a swipe to the right changes nothing.
        Swipe(-40);
        AssertRestsOn(0);
        Swipe(-100);
        AssertRestsOn(1);
        Swipe(300);
        AssertRestsOn(0);
        Swipe(300);
        AssertRestsOn(0);

        scroller.GoToPage(2);
        Assert.Equal(2, scroller.CurrentPage);
        game.Run(0.1);
        // After 0.1 seconds the pages are still on their way, so two of them show at once.
        Assert.Equal(2, visible.Count);
        // The player catches the pages in their flight.
        Swipe(-100);
        AssertRestsOn(2);
        // A number beyond the end, here 9 with four pages, leads to the last page, 3.
        scroller.GoToPage(9);
        AssertRestsOn(3);
        scroller.GoToPage(0, atOnce: true);
        game.Frame();
        AssertRestsOn(0);
        // Swipes that fall back add no entry, nor does the catch in flight, as page 2 was told
        // when GoToPage chose it.
        Assert.Equal([1, 0, 2, 3, 0], turned);

        void Swipe(float way) => game.Drag(new Vector2(200), new Vector2(200 + way, 210), seconds: 0.1);

        void AssertRestsOn(int page)
        {
            game.Run(0.5);
            Assert.Equal(page, scroller.CurrentPage);
            Assert.Equal([page], visible);
            Assert.Equal(200, TestGame.PointOf(pages[page]).X, 0.01f);
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(31)]
    public void A_grid_shows_all_its_cells_with_a_few_objects(int count)
    {
        var (made, free) = (0, 0);
        RecyclingGrid grid = null!;
        var shown = new Dictionary<SceneObject, int>();
        using var game = TestGame.OnCanvas(canvas =>
        {
            var view = UiRect.Create("view", canvas).Place(Vector2.Zero, new Vector2(300, 400), new Vector2(150, 200));
            view.Object.Add<Viewport>();
            var content = view.Object;
            grid = view.Object.Add(new RecyclingGrid
            {
                View = view.Object.Add<ScrollView>(scroll =>
                {
                    scroll.Content = UiRect.Create("content", content);
                    scroll.Content.Pivot = new Vector2(0.5f, 1);
                    scroll.Content.Place(new Vector2(0.5f, 1), new Vector2(300, 0), default);
                }),
                Columns = 3,
                CellSize = new Vector2(90),
                Spacing = new Vector2(10),
                TakeCell = () => UiRect.Create($"cell {made++}", canvas).Object,
                GiveBackCell = _ => free++,
                SetCell = (cell, index) => shown[cell] = index,
            });
        });
        grid.Show(count);
        var before = made;
        AssertFillsView(first: 0);

        game.Drag(new Vector2(150, 50), new Vector2(150, 350), seconds: 0.3);
        game.Run(3);
        grid.View.NormalizedPosition = Vector2.Zero;
        game.Frame();
        // Four rows of three fill the height of 400. With 30 cells the last four rows begin at 30
        // - 12 = 18; with 31 the last row holds one cell and lacks two, so they begin at 31 - 12 +
        // 2 = 21.
        AssertFillsView(first: count - 12 + (count % 3 == 0 ? 0 : 2));
        Assert.Equal(before, made);
        Assert.Contains(count - 1, shown.Values);

        grid.Clear();
        Assert.Equal(made, free);

        // A page comes back at the place to which it was scrolled.
        shown.Clear();
        grid.Show(count);
        // TakeCell makes a new object each time, so made - free is the number of cells now in use,
        // and each must have been given an index.
        Assert.Equal(made - free, shown.Count);

        void AssertFillsView(int first)
        {
            for (var index = first; index < Math.Min(count, first + 12); index++)
            {
                // Single fails when two cells show the same index as well as when none does.
                var cell = shown.Single(entry => entry.Value == index).Key.Rect!;
                var place = TestGame.PointOf(cell);
                // Three cells of 90 and two gaps of 10 take 290 of 300, which leaves 5 at either
                // side: the first middle lies at 5 + 45 = 50, the next ones 100 further on.
                Assert.Equal(50 + index % 3 * 100, place.X, 0.01f);
                Assert.InRange(place.Y, 0, 400);
            }
        }
    }
}
