/*
 * Builds the panel that lists the levels in pages, together with the recipes for what fills it
 * later. Build makes the frame at once: a paged scroll view between a top bar and a foot with
 * arrows and dots. Pages, page dots and level buttons are handed over as functions, which the
 * panel and the pool can call when they need another one. The pages share one pool of buttons. At
 * the end Build ties the finished panel to the events that open it and that report loaded game
 * data.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the list of levels is built.</summary>
public static class LevelsTemplates
{
    private const float TopBarHeight = 190;

    /// <summary>The room of the arrows and dots below the levels.</summary>
    private const float FootHeight = 150;
    private const int Columns = 3;
    /// <summary>
    /// BuildButton places the stars for exactly three: (star - 1) * 70 gives -70, 0 and 70. With
    /// another count the row would stand off centre.
    /// </summary>
    private const int Stars = 3;

    /// <summary>As many as two pages show, when one pushes the other out.</summary>
    private const int ButtonsMadeAhead = 42;

    /// <summary>
    /// Three columns with gaps of 24 take 3 * 304 + 2 * 24 = 960 in width. The grid and BuildButton
    /// both use this size, so cells and buttons stay in step.
    /// </summary>
    private static readonly Vector2 CellSize = new(304, 268);

    public static LevelsPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.Build<LevelsPanel>("Levels", ScreenLayer.Panels, levels =>
        {
            levels.pauseGameOnOpen = true;
            levels.accomodateForSafeArea = true;
            levels.background.PictureAlpha = 0.6f;
            var container = levels.container.Rect!;
            var view = UiRect.Create("Pages", container.Object).Stretch(bottom: FootHeight, top: TopBarHeight);
            view.Object.Add<Viewport>();
            view.Object.Add<ScrollView>(scroll => scroll.Content = UiRect.Create("Content", view.Object));
            levels.horizontalScroll = view.Object.Add<PageScroller>();
            // Made before templatePage, whose function holds on to it and passes it to each page
            // it builds.
            var pooler = view.Object.Add(new ObjectPooler
            {
                itemToPool = new PoolItem(BuildButton, ButtonsMadeAhead),
                pooledObjectsParent = UiRect.Create("Free buttons", view.Object).Object,
            });
            levels.templatePage = place => BuildPage(place, pooler);
            var bar = container.AddTopBar(null, TopBarHeight);
            levels.themeTitle = bar.AddLabel("", Style.Title with { Size = 72 }, Anchor.Top, 0, -92, 700, 90);
            levels.backButton = bar.AddCloseButton(Anchor.TopRight, -98, -88);
            AddFoot(levels, container);
        });
        events.onOpenLevels.Listen(panel.EnablePanel);
        events.OnGameDataLoaded += _ => panel.SetupPages();
        return panel;
    }

    private static void AddFoot(LevelsPanel levels, UiRect container)
    {
        const float dotPitch = 34;
        const float arrows = 380;
        levels.previousScreenButton = container.AddRoundButton("hud-plain", "left", Anchor.Bottom, -arrows, 92, 116, 62);
        levels.nextScreenButton = container.AddRoundButton("hud-plain", "chevron", Anchor.Bottom, arrows, 92, 116, 62);
        var plate = container.AddPart("well-dark", Anchor.Bottom, 0, 90, 68, 68, cornerScale: 0.8f).Rect;
        plate.FitToLine(dotPitch / 2, dotPitch / 2);
        // Each call adds one more place to the plate and returns its toggle, so it has to be
        // called once for each page dot.
        levels.templatePageToggle = () =>
        {
            var place = plate.Add("Page", Anchor.Center, 0, 0, dotPitch, 68);
            var dot = place.AddPart("dot", Anchor.Center, 0, 0);
            // The place around the dot has no graphic of its own, so the dot is what a tap can
            // hit.
            dot.CatchesHits = true;
            var mark = place.AddPart("dot-on", Anchor.Center, 0, 0);
            return place.Object.Add<Toggle>(toggle => toggle.Mark = mark);
        };
    }

    private static LevelsPage BuildPage(UiRect place, ObjectPooler pooler)
    {
        const float topRoom = 56;
        // Starts without a size. The anchors set next tie it to both upper corners of the place,
        // so it is as wide as the place and hangs from its upper edge.
        var content = place.Add("Levels", Anchor.Top, 0, 0, 0, 0);
        (content.AnchorMin, content.Pivot) = (Anchor.TopLeft, Anchor.Top);
        content.AnchorMax = Anchor.TopRight;
        place.Object.Add<Viewport>();
        var view = place.Object.Add<ScrollView>(scroll => scroll.Content = content);
        var grid = place.Object.Add(new RecyclingGrid
        {
            View = view,
            Columns = Columns,
            CellSize = CellSize,
            Spacing = new Vector2(24, 32),
            Padding = (topRoom, topRoom),
        });
        return place.Object.Add(new LevelsPage { scrollRect = grid, pooler = pooler });
    }

    private static SceneObject BuildButton(SceneObject parent)
    {
        const float starPitch = 70;
        var cell = parent.Rect!.AddPart(
            "level-cell-locked", Anchor.Center, 0, 0, CellSize.X, CellSize.Y, name: "Level").Rect;
        var lockedColor = Look.Color("ivory").WithAlpha(0.6f);
        var padlock = cell.AddIcon("lock-key", Anchor.Center, 0, -38, 92, lockedColor);
        // As large as the cell and added after the padlock, so it covers the locked look while it
        // is active. Stars, score, check and progress bar hang below it and vanish with it; the
        // number belongs to the cell and stays.
        var face = cell.AddPart("level-cell", Anchor.Center, 0, 0, CellSize.X, CellSize.Y);
        face.CatchesHits = true;
        var number = cell.AddLabel("", Style.Number with { Size = 80 }, Anchor.Top, 0, -72, 200, 96);
        var footer = UiRect.Create("Reached", face.Object).Stretch();
        var stars = Enumerable.Range(0, Stars)
            .Select(star => footer.AddPart("star-empty", Anchor.Top, (star - 1) * starPitch, -156, 68, 68))
            .ToArray();
        var score = footer.AddLabel(
            "", Style.Caption with { Size = 38, Alignment = TextAlignment.Center }, Anchor.Top, 0, -226, 220, 50);
        var check = face.Rect.AddPart("badge-check", Anchor.TopRight, -24, -16);
        var progress = face.Rect.AddProgressBar(Anchor.Top, 0, -188, 236, fill: "progress-fill-jade");
        var tint = Look.Part("level-cell").tint;
        // The number's colour is read here, while it still is that of its style, so that the
        // button can return to it after showing lockedColor.
        return cell.Object.Add(new LevelButton
        {
            buttonComponent = face.Object.Add<Button>(
                button => button.Colors = button.Colors with { Disabled = Color.White }),
            backgroundImage = face,
            parentCanvasGroup = face.Object.Add<CanvasGroup>(),
            levelIndexText = number,
            levelCompleteCheck = check.Object,
            footer = footer.Object,
            stars = stars,
            scoreText = score,
            progressSlider = progress,
            progressArea = progress.Object.Parent!,
            padlock = padlock.Object,
            inProgressColor = tint["current"],
            normalBackgroundColor = tint["done"],
            numberColor = number.Color,
            lockedColor = lockedColor,
        }).Object;
    }
}
