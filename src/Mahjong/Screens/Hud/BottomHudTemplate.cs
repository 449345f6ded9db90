/*
 * Builds the strip of power-ups and the store below the board, and the extra slot's button on the
 * bar itself. Build lays out the strips, fits them to the device, fills a BottomHud with its
 * buttons and connects it to the game's events. The strip is made of interface parts, while the
 * extra slot consists of sprites in the bar's own space, scaled from pixels to world units. From
 * then on BottomHud decides what is locked, free or highlighted.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the strip below the board and the button on the bar are built.</summary>
internal static class BottomHudTemplate
{
    /// <summary>The bar stands on the strip's upper edge.</summary>
    private const float Height = 310;
    /// <summary>
    /// Reaches 182 above the strip, to take in the bar that stands on it. BottomHud.BoundPos reads
    /// the upper edge.
    /// </summary>
    private const float BoardBottom = 492;

    /// <summary>Above what dims the board, below the buttons that the tutorial points at.</summary>
    private const int BarHighlightOrder = 1;

    /// <summary>Of the buttons' centres.</summary>
    private const float ButtonHeight = 208;
    private const float ButtonSize = 152;
    private const float ButtonSpacing = 100;
    private const float SideMargin = 86;

    private const int PhonePadding = 0;
    private const int TabletPadding = 200;
    private const float IpadProReferenceAspect = 0.75f;
    private const float MiniIpadBottomHudOffset = 19;

    /// <summary>Up to this aspect a tablet's sides move in with its width.</summary>
    private const float NarrowTabletAspect = 0.625f;
    private const float NarrowTabletWidth = 640;

    public static BottomHud Build(UiRect parent, BottomBarManager bar, MahjongEventsManager events)
    {
        var root = parent.Add("Bottom HUD", Anchor.Center, 0, 0, 0, 0);
        root.Object.Add<SafeAreaAdjuster>();
        var container = Huds.AddStrip(root, "Container", isAtTop: false, Height);
        // Twice the height of the centres, so that the middle of this strip, where the buttons
        // line up, lies 208 above its lower edge.
        var buttons = Huds.AddStrip(container, "Buttons", isAtTop: false, 2 * ButtonHeight);
        // The width is relative to the container: -172 leaves 86 free on either side.
        buttons.SizeDelta = buttons.SizeDelta with { X = -2 * SideMargin };
        FitToDevice(container, buttons.Object.Add<HorizontalLayout>(line =>
        {
            line.Align = Anchor.Center;
            line.ChildWidths = ChildSize.Fill;
        }));
        // The fields are filled before the component joins its object, because BottomHud.OnCreated
        // hooks up the buttons. The group starts invisible and fades in once SetupPowerUps has the
        // player's data.
        var hud = root.Object.Add(new BottomHud
        {
            container = container.Object,
            buttons = buttons.Object.Add<CanvasGroup>(group => group.Alpha = 0),
            bottomHudBound = Huds.AddStrip(root, "Lower edge of the board", isAtTop: false, BoardBottom),
            bottomBarSortingGroup = bar.bottomBar.Add<SortingGroup>(group =>
            {
                group.SortingLayer = SortingLayer.Named(Constants.SORTING_HIGHLIGHT);
                group.Order = BarHighlightOrder;
                group.Enabled = false;
            }),
            undoButton = AddButton(buttons, RewardType.Undo),
            hintButton = AddButton(buttons, RewardType.Hint),
            shuffleButton = AddButton(buttons, RewardType.Shuffle),
            storeButton = AddButton(buttons, "store", "shop"),
            extraSlotButton = AddExtraSlot(bar),
        });
        events.onLevelOpened.Listen(hud.OnLevelOpen);
        events.onSkipTutorial.Listen(hud.OnSkipTutorial);
        events.onUndoChanged.Listen(hud.OnUndosChanged);
        events.onHintChanged.Listen(hud.OnHintsChanged);
        events.onShuffleChanged.Listen(hud.OnShufflesChanged);
        events.onExtraSlotStateChanged.Listen(hud.OnExtraSlotStateChanged);
        return hud;
    }

    /// <summary>Keeps the buttons of a wide display together.</summary>
    private static void FitToDevice(UiRect container, HorizontalLayout buttons)
    {
        var display = Game.Current.Display;
        var aspect = display.Size.X / display.Size.Y;
        // On an iPad both padding and spacing follow the aspect: 0.75 gives a factor of 1, so 200
        // and 100, while 0.5625 would give 150 and 75. Phones get no padding. Other tablets get
        // 200, or less the wider a narrow display is: a width of 1280 gives 640 / 1280 * 200 =
        // 100. Their spacing stays 100.
        var factor = Native.IsTablet && Native.IsIos ? aspect / IpadProReferenceAspect : 1;
        var side = !Native.IsTablet ? PhonePadding
            : Native.IsIos ? (int)(factor * TabletPadding)
            : aspect > NarrowTabletAspect ? TabletPadding
            : (int)(NarrowTabletWidth / display.Width * TabletPadding);
        buttons.Padding = new Margins(side, 0, side, 0);
        buttons.Spacing = ButtonSpacing * factor;
        // An iPad whose safe area reaches the lower edge has its strip raised by 19. The bound for
        // the board hangs on the root and does not move along.
        if (Native.IsTablet && Native.IsIos && display.SafeArea.YMin <= 0)
        {
            container.AnchoredPosition += new Vector2(0, MiniIpadBottomHudOffset);
        }
    }

    private static BottomHudButton AddButton(UiRect line, RewardType kind)
    {
        var powerUp = AddButton(line, kind.Key(), kind.Key());
        var root = powerUp.Object.Rect!;
        var free = root.AddPart("hud-free", Anchor.Center, 0, 0, ButtonSize, ButtonSize).Object;
        // First among the siblings, so that it lies behind the button.
        free.SiblingIndex = 0;
        var unlocked = Kit.Build.Face(powerUp.button).Add("Unlocked", Anchor.Center, 56, -61, 0, 0);
        var count = unlocked.AddCountBadge(Anchor.Center, 0, 0);
        powerUp.powerUp = kind;
        powerUp.unlockedObjects = unlocked.Object;
        powerUp.freeObjects = free;
        // Shares its place with the count; ShowCount shows one or the other. Both hang on
        // "Unlocked", so locking the button hides them together.
        powerUp.adIcon = unlocked.AddPart("badge-ad", Anchor.Center, -2, 0, 68, 54, 0.9f).Object;
        powerUp.countBadge = count.Object.Parent!;
        powerUp.powerUpCountText = count;
        return powerUp;
    }

    /// <summary>
    /// The part that power-ups and the store have in common. The store stops here, so its
    /// unlockedObjects and freeObjects stay null, which SetLocked allows for, and it has no badge
    /// to count on.
    /// </summary>
    private static BottomHudButton AddButton(UiRect line, string name, string icon)
    {
        var root = line.Add(name, Anchor.Center, 0, 0, ButtonSize, ButtonSize);
        var button = root.AddRoundButton($"hud-{name}", icon, Anchor.Center, 0, 0, ButtonSize, 84);
        button.Sprites = button.Sprites! with { Disabled = Look.Sprite("hud-locked") };
        // The icon is taken as the first child of the face, so nothing may be put before it.
        var face = Kit.Build.Face(button);
        return root.Object.Add(new BottomHudButton
        {
            canvas = root.Object.Add<Canvas>(),
            canvasGroup = root.Object.Add<CanvasGroup>(),
            button = button,
            icon = face.Object.Children[0],
            lockedObjects = face.AddIcon("lock-key", Anchor.Center, 0, 0, 66, Look.Color("ivory")).Object,
        });
    }

    private static ExtraSlotButton AddExtraSlot(BottomBarManager bar)
    {
        const float rise = 4;
        // World units for one pixel of the bar's sprite. The root is scaled by it, so the sizes
        // and places below are in pixels: at 0.005, the face of 98 is 0.49 units wide.
        var unitsPerPixel = bar.fullRenderer.Size.X / bar.fullRenderer.Sprite!.Size.X;
        // The tile after the last usable slot, which must exist in the array.
        var lid = bar.bottomBarTiles[bar.LastSlotIndex + 1].Object.LocalPosition;
        var root = new SceneObject("Extra slot", bar.bottomBar)
        {
            LocalPosition = lid + new Vector3(new Vector2(0, rise) - BottomBar.TileShift, 0) * unitsPerPixel,
            LocalScale = new Vector3(unitsPerPixel),
        };
        var picture = new SceneObject("Picture", root);
        var face = AddSprite(picture, Look.Sprite("button-extra-slot"), Vector2.Zero, new Vector2(98));
        var plus = AddSprite(picture, Kit.Build.Icon("plus"), Vector2.Zero, new Vector2(54));
        plus.Color = Look.Color("ivory");
        var ad = AddSprite(picture, Look.Sprite("badge-ad"), new Vector2(39, 38), new Vector2(62, 49));
        // Sized like the face, so a tap on a part of the ad badge that sticks out beyond it misses
        // the collider.
        picture.Add<BoxCollider>(box => box.Size = face.Size);
        var button = picture.Add<Button>(button =>
            button.StateChanged += state => face.Color = button.Colors.Of(state));
        return root.Add(new ExtraSlotButton
        {
            button = button,
            picture = picture,
            adIcon = ad.Object,
            parts = [face, plus, ad],
        });
    }

    private static SpriteDrawer AddSprite(SceneObject parent, Sprite sprite, Vector2 place, Vector2 size) =>
        new SceneObject(sprite.Name, parent) { LocalPosition = new Vector3(place, 0) }.Add<SpriteDrawer>(drawer =>
        {
            drawer.Sprite = sprite;
            drawer.Size = size;
        });
}
