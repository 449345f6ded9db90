/*
 * Builds one canvas with four panels, one in each corner of the display. For each, AddPanel lays
 * out a card and a round button, lets a Build method put the widgets on the card and return the
 * panel component with its fields filled, and then sets the fields that all panels share. Build
 * finally connects the panels that follow seeds and levels to the events, so MahjongEventsManager
 * has to exist before it is called.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the panels for testers are built. They cover neither board nor bar, and closed ones leave the HUDs'
/// buttons free. What is on a panel is placed from its upper left corner, y down.</summary>
internal static class DebugPanelTemplates
{
    private const float CardScale = 0.56f;
    private const float ButtonSize = 84;
    private const float ButtonIcon = 44;

    /// <summary>The middle of a panel's topmost line, in which its round button lies.</summary>
    private const float Head = 50;

    /// <summary>
    /// The other styles derive from this one and change only what they name: a new Size here
    /// reaches Line and Strong, but not Title, which sets its own.
    /// </summary>
    public static TextStyle Text => Style.Caption with
    {
        Size = 30,
        ShrinkTo = 0.6f,
        Wraps = false,
        Alignment = TextAlignment.Center,
    };

    private static TextStyle Line => Text with { Font = "body", Alignment = TextAlignment.Left };

    private static TextStyle Strong => Text with { Color = Look.Color("ink"), Alignment = TextAlignment.Left };

    private static TextStyle Title => Strong with { Font = "head", Size = 38 };

    public static Canvas Build()
    {
        var events = MahjongEventsManager.Get!;
        var canvas = ScreenLayer.DebugPanels.AddCanvas("Debug panels");
        // Has to stay the canvas's first child, since AddPanel looks it up as Children[0] to put
        // the panels below the safe area's adjuster.
        canvas.Rect.Add("Panels", Anchor.Center, 0, 0, 0, 0).Object.Add<SafeAreaAdjuster>();
        var seeds = AddPanel(canvas, "target", 236, Anchor.TopLeft, 696, 230, BuildSeedSystem);
        AddPanel(canvas, "language", 94, Anchor.TopRight, 340, 230, BuildLanguage);
        var level = AddPanel(canvas, "flag", 36, Anchor.BottomLeft, 532, 286, BuildLevelInfo);
        var difficulty = AddPanel(canvas, "statistics", 464, Anchor.BottomRight, 500, 286, BuildAdaptiveGameplay);
        events.onSeedSet.Listen(seeds.OnSeedSet);
        events.onLevelOpened.Listen(level.OnLevelOpened);
        events.onLevelOpened.Listen(difficulty.OnLevelOpened);
        return canvas;
    }

    /// <param name="canvas">What it lies on.</param>
    /// <param name="icon">Stands on its button.</param>
    /// <param name="buttonPlace">How far that is from its left edge.</param>
    /// <param name="corner">The corner of the display in which it lies.</param>
    /// <param name="width">Of the panel.</param>
    /// <param name="height">Of the panel.</param>
    /// <param name="build">Puts on the panel what belongs there.</param>
    private static T AddPanel<T>(
        Canvas canvas, string icon, float buttonPlace, Vector2 corner, float width, float height,
        Func<UiRect, T> build)
        where T : MahjongDebugPanel
    {
        const float margin = 16;
        var size = new Vector2(width, height);
        // Points from the corner into the display, 1 or -1 on each axis: the top left corner (0,
        // 1) gives (1, -1).
        var inwards = Vector2.One - 2 * corner;
        var middle = inwards * (new Vector2(margin) + size / 2);
        // Both places are measured from the corner to a middle. For the seed panel, 696 by 230 at
        // the top left, the card's middle is at (364, -131) and the button's at (252, -66), which
        // is the margin of 16 plus 236 across and 50 down.
        var button = middle + new Vector2(buttonPlace - width / 2, height / 2 - Head);
        var root = UiRect.Create(icon, canvas.Object.Children[0]).Stretch();
        // Has its origin in the button's middle, so the card needs the difference as its offset:
        // (112, -65) for the seed panel.
        var content = root.Add("Content", corner, button.X, button.Y, 0, 0);
        var card = content.AddPart(
            "panel-plain", Anchor.Center, middle.X - button.X, middle.Y - button.Y, width, height, CardScale);
        card.CatchesHits = true;
        var handle = root.AddRoundButton("button-close", icon, corner, 0, 0, ButtonSize, ButtonIcon);
        handle.Object.Rect!.Pivot = Anchor.TopLeft;
        // With the pivot in the upper left corner, half a button has to be taken off to keep its
        // middle in place: (252, -66) becomes (210, -24).
        handle.Object.Rect!.AnchoredPosition = button + new Vector2(-ButtonSize, ButtonSize) / 2;
        var panel = build(card.Rect);
        panel.canvas = canvas;
        panel.openCloseButton = handle.Object.Add(new DraggableButton { button = handle });
        panel.content = content.Object;
        // True for the two panels in the lower corners.
        panel.coversBanner = inwards.Y > 0;
        // The component is attached last, when the fields its OnCreated may need are set.
        return root.Object.Add(panel);
    }

    /// <summary>
    /// The panel's own button, with its middle at 236, takes 194 to 278 of the head line. The seed
    /// field therefore ends at 186 and the tiles field starts at 288; move them only together.
    /// </summary>
    private static MahjongDebugSeedSystem BuildSeedSystem(UiRect card)
    {
        const float switches = 122;
        AddText(card, "Won levels", Strong, 306, switches, 160);
        var deal = AddLine(card, 166);
        var attempts = AddLine(card, 200);
        // The initializers run from top to bottom, and this order is also that of the texts within
        // each line: seed before tiles, then the restarts and the badge.
        return new MahjongDebugSeedSystem
        {
            seedOverride = AddField(card, "Seed", 24, 162),
            tilesOverride = AddField(card, "Tiles", 288, 142),
            restart = AddButton(card, "restart", 486, Head),
            resetCurrentRestarts = AddButton(card, "delete", 584, Head),
            enabledTMP = AddText(card, "", Strong, 28, switches, 124),
            enableDisableToggle = AddToggle(card, 206, switches),
            enableOnCompletedLevelsToggle = AddToggle(card, 524, switches),
            seedTMP = AddText(deal),
            uniqueTilesTMP = AddText(deal),
            curRestartsTMP = AddText(attempts),
            restartsTMP = AddText(attempts),
            badgeTMP = AddText(attempts),
        };
    }

    private static MahjongDebugLanguage BuildLanguage(UiRect card) => new()
    {
        previousLanguage = AddButton(card, "left", 192, Head),
        nextLanguage = AddButton(card, "chevron", 288, Head),
        languageText = AddText(card, "", Line, 24, 122, 300),
        useOnlyEnglishText = AddText(card, "", Line, 24, 160, 300),
        supportAllLanguagesText = AddText(card, "", Line, 24, 198, 300),
    };

    private static MahjongDebugLevelInfoPanel BuildLevelInfo(UiRect card)
    {
        // Five buttons of 84 stand 98 apart, from 70 to 462. That leaves 14 between them and 28 at
        // both ends of the card's 532.
        const float buttons = 224;
        return new MahjongDebugLevelInfoPanel
        {
            levelName = AddText(card, "", Title, 98, 36, 270),
            levelDatabaseName = AddText(card, "", Line, 98, 74, 270),
            uniqueTiles = AddText(card, "", Line, 28, 126, 340),
            totalTiles = AddText(card, "", Line, 28, 164, 340),
            starScores = [AddStar(87), AddStar(125), AddStar(163)],
            addHints = AddGift("hint", 70),
            addUndos = AddGift("undo", 168),
            addShuffles = AddGift("shuffle", 266),
            completeLevel = AddButton(card, "check", 364, buttons),
            debugMenu = AddButton(card, "menu", 462, buttons),
        };

        Label AddStar(float y)
        {
            card.AddPart("star-full", Anchor.TopLeft, 398, -y, 36, 36);
            return AddText(card, "", Strong, 426, y, 90);
        }

        Button AddGift(string powerUp, float x)
        {
            var button = AddButton(card, powerUp, x, buttons, $"hud-{powerUp}");
            // Kit.Build is written out because Build alone means this class's own method here.
            var badge = Kit.Build.Face(button).AddPart("badge-count", Anchor.Center, 35, -33, 54, 42, 0.7f);
            badge.Rect.AddLabel(
                "+5", Text with { Font = "head", Color = Look.Color("ivory") }, Anchor.Center, 0, 0, 54, 42);
            return button;
        }
    }

    private static MahjongDebugAdaptiveGameplay BuildAdaptiveGameplay(UiRect card)
    {
        var title = AddText(card, "", Title, 28, 44, 300);
        // The panel draws downwards from this point. Its chart is at most 128 high, so the lowest
        // line is at 260 of the card's 286.
        var chart = card.Add("Chart", Anchor.TopLeft, 12, -132, 0, 0);
        // Has to be a child of the card, because ShowStateInfo keeps it within its parent's size:
        // up to 135 to either side of the middle here.
        var popup = card.AddPart("panel-plain", Anchor.Center, 0, 0, 230, 150, CardScale);
        popup.CatchesHits = true;
        return new MahjongDebugAdaptiveGameplay
        {
            adaptiveEnabled = title,
            chart = chart,
            infoPopup = popup.Object.Add<Button>(),
            infoText = popup.Rect.AddLabel("", Line, Anchor.Center, 0, 0, 182, 120),
        };
    }

    /// <summary>
    /// Takes the left edge but the middle of the height: x 28 with a width of 300 puts the label's
    /// middle at 178.
    /// </summary>
    private static Label AddText(UiRect card, string text, TextStyle style, float x, float y, float width) =>
        card.AddLabel(text, style, Anchor.TopLeft, x + width / 2, -y, width, 40);

    /// <summary>A place for texts that stand one after the other.</summary>
    private static UiRect AddLine(UiRect card, float y)
    {
        const float left = 28;
        const float gap = 24;
        var line = card.Add("Line", Anchor.TopLeft, left, -y, 0, 40);
        // Keeps the line's start at 28, however wide its texts make it.
        line.Pivot = Anchor.Left;
        return line.FitToLine(0, 0, gap);
    }

    private static Label AddText(UiRect line) => line.AddLabel("", Line, Anchor.Center, 0, 0, 0, 40);

    private static Button AddButton(UiRect card, string icon, float x, float y, string part = "hud-plain") =>
        card.AddRoundButton(part, icon, Anchor.TopLeft, x, -y, ButtonSize, ButtonIcon);

    private static Toggle AddToggle(UiRect card, float x, float y)
    {
        const float scale = 0.6f;
        var toggle = card.AddToggle(Anchor.TopLeft, x, -y);
        toggle.Object.LocalScale = new Vector3(scale);
        return toggle;
    }

    /// <summary>
    /// Here x is the left edge, while AddButton and AddToggle take the middle.
    /// </summary>
    private static TextField AddField(UiRect card, string hint, float x, float width)
    {
        const float cornerScale = 0.7f;
        var field = card.AddTextField(hint, Anchor.TopLeft, x + width / 2, -Head, width, Strong with { Size = 24 });
        field.Object.Rect!.SizeDelta = new Vector2(width, ButtonSize);
        field.Object.Get<Image>()!.CornerScale = cornerScale;
        return field;
    }
}
