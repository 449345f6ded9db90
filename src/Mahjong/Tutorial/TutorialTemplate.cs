using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the tutorial's layers are built. The shade lies between the HUDs and whatever is lifted above it. The
/// text lies on the shade, so that tiles fly past in front of it, and the hand in front of all.</summary>
public static class TutorialTemplate
{
    private const int ShadeOrder = -1;
    private const int PointerOrder = 20;
    private const float ShadeAlpha = 0.66f;
    private const float HandScale = 1.08f;

    /// <summary>Keeps the text close above the bar.</summary>
    private static Vector2 TextPivot => new(0.5f, Native.IsTablet ? 0.15f : 0.67f);
    private static readonly Color ShadeColor = Color.Parse("#12302f");

    /// <param name="huds">Must stand before the tutorial in the scene, so that they lie behind its shade.</param>
    public static TutorialManager Build(MahjongEventsManager events, Camera camera, Huds huds)
    {
        var highlightLayer = SortingLayer.Named(Constants.SORTING_HIGHLIGHT);
        var highlight = ScreenLayer.Highlight.AddCanvas("Tutorial");
        (highlight.Camera, highlight.SortingLayer, highlight.Order) = (camera, highlightLayer, ShadeOrder);
        var shade = highlight.Rect.Add("Shade", Anchor.Center, 0, 0, 0, 0).Stretch().Object.Add<Image>(
            image => image.Color = ShadeColor.WithAlpha(ShadeAlpha));
        var panel = highlight.Rect.AddPart("panel-plain", Anchor.Center, 0, 0, 900, 140);
        panel.Rect.Pivot = TextPivot;
        var text = panel.Rect.AddLabel("", Style.Strong, Anchor.Center, 0, 0, 820, 120);
        var pointer = highlight.Rect.Add("Pointer", Anchor.Center, 0, 0, 0, 0).Stretch();
        pointer.Object.Add<Canvas>(canvas =>
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.Order) = (true, highlightLayer, PointerOrder));
        var glow = new SceneObject("Tile glow").Add<SpriteDrawer>(drawer =>
        {
            drawer.Sprite = Look.Sprite("tile-glow");
            drawer.Size = new Vector2(TileTemplate.Scale);
            (drawer.SortingLayer, drawer.Order) = (highlightLayer, ShadeOrder);
        });
        var safeArea = ScreenLayer.Highlight.AddCanvas("Skip tutorial").Rect.Add(
            "Safe area", Anchor.Center, 0, 0, 0, 0);
        safeArea.Object.Add<SafeAreaAdjuster>();
        var skip = safeArea.AddButton(
            "quiet-light", "ma_tutorial_skip", null, Anchor.TopRight, -238, -102, 380, 101);
        var tutorial = highlight.Object.Add(new TutorialManager
        {
            gameCamera = camera,
            hudCanvas = huds.Canvas,
            topHud = huds.Top,
            bottomHud = huds.Bottom,
            skipTutorialButton = skip,
            highlightCanvas = highlight.Object.Add<CanvasGroup>(),
            shade = shade,
            textPanel = panel.Rect,
            tutorialText = text.Object.Add<LocalizedRichLabel>(),
            handAnimatorModule = AddHand(pointer),
            tileGlow = glow.Object,
        });
        events.onLevelOpened.Listen(tutorial.OnLevelOpen);
        events.onGameEnded.Listen(tutorial.OnGameEnded);
        events.onBottomHudPositionSet.Listen(tutorial.OnBottomHudAdjust);
        events.onSkipTutorial.Listen(tutorial.OnSkipTutorial);
        events.onShuffle.Listen(tutorial.OnShuffle);
        return tutorial;
    }

    private static HandAnimatorModule AddHand(UiRect pointer)
    {
        var part = Look.Part("hand");
        var size = part.body * HandScale;
        var image = pointer.AddPart("hand", Anchor.Center, 0, 0, size.X, size.Y);
        image.CatchesHits = true;
        // The picture's own point counts from its upper edge.
        image.Rect.Pivot = new Vector2(part.pivot.X, part.body.Y - part.pivot.Y) / part.body;
        return image.Object.Add<HandAnimatorModule>(hand => hand.handImage = image);
    }
}
