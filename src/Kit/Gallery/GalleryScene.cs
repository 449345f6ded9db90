/*
 * Shows one gallery page at a time under a bar with a title and two buttons for paging. Build sets
 * up camera, backdrop and canvas once; after that the local function Show destroys the old page
 * and builds the next from the table of pages. Pages are built anew on each visit, so what was
 * changed on them is lost.
 */
using System.Numerics;
using Engine;

namespace Kit;

/// <summary>Shows the kit and the engine at work: every widget, texts in all scripts, movement, sound and a pile of tiles.
/// Screens are tried here.</summary>
public sealed class GalleryScene(string firstPage = "") : Scene
{
    /// <summary>
    /// The order here is the order of paging. Builders take a bare rect, so pages that want a
    /// column wrap it first.
    /// </summary>
    private static readonly (string Title, Action<UiRect> Build)[] Pages =
    [
        ("Buttons", GalleryPages.Buttons),
        ("Controls", page => GalleryPages.Controls(page.AddColumn(ColumnLook.Page))),
        ("Rows", page => GalleryPages.Rows(AddSheet(page))),
        ("Parts", page => GalleryPages.Parts(page.AddColumn(ColumnLook.Page with { HasScrollbar = true }))),
        ("Themes", GalleryPages.Themes),
        ("Scripts", page => GalleryPages.Scripts(page.AddColumn(ColumnLook.Page))),
        ("Tiles", TilePile.Build),
    ];

    /// <summary>
    /// Lower case is what firstPage is compared with: "rows" finds the page, "Rows" does not.
    /// </summary>
    public static IEnumerable<string> PageNames => Pages.Select(page => page.Title.ToLowerInvariant());

    public override void Build()
    {
        // It stands at negative z, so the tile pile puts its upper layers at lower z and casts its
        // rays that way.
        var camera = new SceneObject("Camera") { Position = new Vector3(0, 0, -100) }.Add<Camera>(view => view.Size = 6.1f);
        Backdrop.Build(camera).Show("garden");
        var root = new SceneObject("Gallery").Add<Canvas>(c => c.ReferenceSize = new Vector2(1080, 1920)).Rect;
        var bar = root.AddTopBar(null);
        var title = bar.AddLabel("", Style.Title, Anchor.Top, 0, -92, 700, 90, "Title");
        var current = 0;
        UiRect? page = null;
        bar.AddBackButton().Clicked = () => Show(current - 1);
        bar.AddRoundButton("hud-plain", "chevron", Anchor.TopRight, -106, -88, 112, 60).Clicked = () => Show(current + 1);
        // An empty or unknown name gives -1, which becomes the first page.
        Show(Math.Max(0, Array.IndexOf(PageNames.ToArray(), firstPage)));

        void Show(int index)
        {
            // Also takes away the tiles in the world, which a companion on their page destroys.
            page?.Object.Destroy();
            // Adding the length keeps the remainder from being negative: with 7 pages, -1 gives 6
            // and 7 gives 0.
            current = (index + Pages.Length) % Pages.Length;
            title.Text = Pages[current].Title;
            page = UiRect.Create(Pages[current].Title, root.Object).Stretch(top: 190);
            Game.Current.Scenes.Build(() =>
            {
                Pages[current].Build(page);
                return page;
            });
        }
    }

    /// <summary>A column on a plain ground, as the pages for developers have it.</summary>
    private static Column AddSheet(UiRect page)
    {
        page.Object.Add<Image>(image => image.Color = Look.Color("cream"));
        return page.AddColumn(ColumnLook.Dense);
    }
}
