using System.Numerics;
using System.Reflection;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>What a tester sees of the menu: a bar with the title, a page below it, and over that the drawer with the
/// tabs.</summary>
internal sealed class DebugMenuView
{
    /// <summary>Tabs stand in columns that are read downwards.</summary>
    private const int TabColumns = 3;
    private const int TabRows = 14;
    private static readonly Vector2 TabSize = new(324, 110);
    private static readonly Vector2 TabPitch = new(336, 124);

    /// <summary>An advertisement may cover the lower edge.</summary>
    private static readonly Margins PagePadding = ColumnLook.Dense.Padding with { Bottom = 240 };

    private static readonly Vector2 MrecRoom = new(600, 500);

    private readonly List<DebugMenuTab> tabs = [];
    private readonly DebugSheet sheet;
    private readonly UiRect pageRoot;
    private readonly UiRect tabRoot;
    private readonly SceneObject tabsContent;
    private DebugMenuTab? current;

    public DebugMenuView(Action close)
    {
        sheet = new DebugSheet(ScreenLayer.DebugMenu, "", "menu", SwitchTabs, close);
        pageRoot = UiRect.Create("Pages", sheet.Body.Object).Stretch();
        MrecPlaceholder = sheet.Body.Add("Advertisement", Anchor.Bottom, 0, 0, MrecRoom.X, MrecRoom.Y);
        MrecPlaceholder.Object.SetActive(false);
        MrecPlaceholder.Object.Add(new RoomKeeper(pageRoot));
        var drawer = UiRect.Create("Tabs", sheet.Body.Object).Stretch();
        tabsContent = drawer.Object;
        tabsContent.Add<Image>(ground => ground.Color = Look.Color("sand"));
        tabsContent.SetActive(false);
        tabRoot = drawer.AddColumn(ColumnLook.Dense with { Padding = new Margins(42, 20, 42, 40) }).AddRoom(0);
    }

    public SceneObject Content => sheet.Object;

    public UiRect MrecPlaceholder { get; }

    /// <summary>Whether the page that shows is about advertisements.</summary>
    public bool ShowsAds => current?.Page.ShowsAds is true;

    public void AddTab(DebugMenuPage page)
    {
        const float sideRoom = 28;
        const float cornerScale = 0.6f;
        var plate = tabRoot.AddPart(
            "level-cell", Anchor.TopLeft, 0, 0, TabSize.X, TabSize.Y, cornerScale, page.PageTitle);
        plate.CatchesHits = true;
        var style = Style.Strong with { Size = 32, LineSpacing = 1.15f, Alignment = TextAlignment.Left };
        plate.Rect.AddLabel(page.PageTitle, style, Anchor.Center, 0, 0, TabSize.X - 2 * sideRoom, TabSize.Y);
        var tab = new DebugMenuTab(page, plate);
        plate.Object.Add<Button>().Clicked = () => Select(tab);
        tabs.Add(tab);
    }

    /// <summary>Offers all pages, or only those for players, and shows the one that was seen last, if it is among
    /// them.</summary>
    /// <returns>Whether there is any.</returns>
    public bool ShowTabs(bool onlyForProduction)
    {
        var shown = tabs.Where(tab => !onlyForProduction || tab.Page.IsAvailableInProduction).ToArray();
        var rows = Math.Max(TabRows, (shown.Length + TabColumns - 1) / TabColumns);
        foreach (var tab in tabs)
        {
            var place = Array.IndexOf(shown, tab);
            tab.Rect.Object.SetActive(place >= 0);
            var corner = new Vector2(place / rows, -(place % rows)) * TabPitch;
            tab.Rect.AnchoredPosition = corner + new Vector2(TabSize.X, -TabSize.Y) / 2;
        }
        tabRoot.SizeDelta = tabRoot.SizeDelta with { Y = Math.Min(rows, shown.Length) * TabPitch.Y };
        if (shown.Length == 0)
        {
            return false;
        }
        Select(current is not null && shown.Contains(current) ? current : shown[0]);
        return true;
    }

    public void Select(DebugMenuPage page) => Select(tabs.First(tab => tab.Page == page));

    private void SwitchTabs() => tabsContent.SetActive(!tabsContent.IsActive);

    private void Select(DebugMenuTab tab)
    {
        if (current is not null)
        {
            current.IsCurrent = false;
            current.Page.Object.SetActive(false);
        }
        current = tab;
        current.IsCurrent = true;
        sheet.Title = tab.Page.PageTitle;
        tabsContent.SetActive(false);
        if (tab.Page.Object is null)
        {
            Place(tab.Page);
        }
        tab.Page.Object!.SetActive(true);
    }

    /// <summary>A page comes to its place when it is first selected.</summary>
    private void Place(DebugMenuPage page)
    {
        var place = UiRect.Create($"{page.PageTitle} debug page", pageRoot.Object).Stretch();
        page.Rows = place.AddColumn(ColumnLook.Dense with { Padding = PagePadding });
        place.Object.Add(page);
    }

    /// <summary>Ends the pages above the advertisement while there is room for one.</summary>
    private sealed class RoomKeeper(UiRect pages) : Component
    {
        protected override void OnEnabled() => pages.Stretch(bottom: MrecRoom.Y);

        protected override void OnDisabled() => pages.Stretch();
    }
}

/// <summary>Leads to a page.</summary>
internal sealed class DebugMenuTab
{
    private readonly Image plate;
    private readonly Color color;

    public DebugMenuTab(DebugMenuPage page, Image plate)
    {
        (Page, this.plate) = (page, plate);
        color = page.GetType().GetCustomAttribute<DebugPageTabColorAttribute>()?.Color ?? Color.White;
        IsCurrent = false;
    }

    public DebugMenuPage Page { get; }
    public UiRect Rect => plate.Rect;

    /// <summary>Whether its page is the one that shows.</summary>
    public bool IsCurrent { set => plate.Color = value ? Look.Part("level-cell").tint["current"] : color; }
}
