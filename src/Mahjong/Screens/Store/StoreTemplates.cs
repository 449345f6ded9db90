/*
 * Builds the store panel with its scrolling list and, on a canvas of its own, the loading screen
 * for purchases. Build is the way in: it fills the panel's fields and ties its opening and closing
 * to the events. Cards and reward places are passed on as functions instead of being made here at
 * once: StorePanel calls storeNormalPackView for each pack, and the card calls rewardIcon for each
 * reward.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the store is built.</summary>
public static class StoreTemplates
{
    /// <summary>
    /// Used for the bar and for the top of the list, so that the list begins where the bar ends.
    /// </summary>
    private const float TopBarHeight = 190;
    private const float CardHeight = 348;

    /// <summary>Between one power-up on a card and the next.</summary>
    private const float RewardPitch = 214;

    public static StorePanel Build(MahjongEventsManager events)
    {
        // The cards reach this screen through its Instance and do not check for null, so it must
        // exist before anything can be bought.
        BuildLoadingScreen();
        var panel = PanelTemplate.BuildScreen<StorePanel>("Store", events, store =>
        {
            store.pauseGameOnOpen = true;
            store.accomodateForSafeArea = true;
            store.background.PictureAlpha = 0.5f;
            // The packs, like the function for the cards, must be set before the panel's OnCreated
            // runs, which builds the cards from them.
            store.packs = StorePacks.Get.packs;
            var container = store.container.Rect!;
            AddList(store, container);
            store.backButton = container.AddTopBar("ma_store_title", TopBarHeight).AddBackButton();
        });
        events.onStoreOpen.Listen(panel.EnablePanel);
        events.onStoreClose.Listen(panel.DisablePanel);
        return panel;
    }

    private static void AddList(StorePanel store, UiRect container)
    {
        var list = UiRect.Create("Packs", container.Object).Stretch(top: TopBarHeight)
            .AddColumn(ColumnLook.Page with { Padding = new Margins(48, 62, 48, 60), Spacing = 44 });
        store.scrollRect = list.Scroll!;
        // Each call adds another room of 348 to the column, so the cards stand in the order of the
        // calls.
        store.storeNormalPackView = () => BuildCard(list.AddRoom(CardHeight));
    }

    private static StoreNormalPackView BuildCard(UiRect card)
    {
        const float ribbonScale = 1.1875f;
        var face = card.Object.Add<GradientImage>(image => image.Sprite = Look.Sprite("card"));
        var ribbon = card.AddPart("card-ribbon", Anchor.Top, -257, -68, 470, 76, ribbonScale);
        var name = card.AddLabel(
            "", Style.Title with { Size = 50, Alignment = TextAlignment.Left }, Anchor.Top, -262, -69, 380, 70);
        var about = card.AddLabel(
            "", Style.Body with { Size = 36, Alignment = TextAlignment.Left, Wraps = false }, Anchor.Top, -2, -146, 900,
            56);
        // Wide enough for three rewards: 3 * 214 = 642.
        var rewards = card.Add("Contents", Anchor.Top, -131, -254, 3 * RewardPitch, 96);
        rewards.Object.Add<HorizontalLayout>(line => line.Align = Anchor.Left);
        // The button must carry a label, because packPriceTMP takes the first one below and First
        // throws if there is none. The pack's price replaces the blank in Setup.
        var buy = card.AddButton("jade", null, null, Anchor.Top, 330, -240, 244, text: " ");
        return card.Object.Add(new StoreNormalPackView
        {
            button = buy,
            packNameLocalization = name.Object.Add<LocalizedText>(),
            packDescriptionLocalization = about.Object.Add<LocalizedText>(),
            packPriceTMP = buy.Object.GetAll<Label>().First(),
            gradientOfCard = face,
            ribbon = ribbon,
            rewardIcon = kind => AddReward(rewards, kind),
        });
    }

    private static StoreRewardInfoIcon AddReward(UiRect line, RewardType powerUp)
    {
        const float discSize = 96;
        var place = line.Add(powerUp.Key(), Anchor.Left, 0, 0, RewardPitch, discSize);
        // The shift is (96 - 214) / 2 = -59. Counted from the middle of a place 214 wide, at 107,
        // that puts the disc's centre at 48, half its size, so its left edge meets that of the
        // place and the amount has room to the right.
        place.AddDisc(powerUp, (discSize - RewardPitch) / 2, 0, discSize);
        var amount = place.AddLabel(
            "", Style.Number with { Size = 48, Alignment = TextAlignment.Left }, Anchor.Left, 157, -5, 106, 70);
        return place.Object.Add(new StoreRewardInfoIcon { amountOfRewardToGive = amount });
    }

    private static void BuildLoadingScreen()
    {
        var canvas = ScreenLayer.Purchase.AddCanvas("Purchase");
        var screen = UiRect.Create("Screen", canvas.Object).Stretch();
        screen.Object.Add<Image>(image => image.Color = ScreenLayer.Purchase.Shade());
        var plate = screen.AddPart("toast", Anchor.Center, 0, -20, 500, 400).Rect;
        var spinner = plate.AddSpinner(Anchor.Center, 0, 40);
        spinner.Rect.SizeDelta = new(180);
        plate.AddText(
            "ma_store_loading", Style.Button with { Color = Look.Color("ivory") }, Anchor.Center, 0, -126, 440, 70);
        // Hidden until ActivateScreen switches it on.
        screen.Object.SetActive(false);
        // Sits on the canvas and not on the screen, which it switches off itself; otherwise it
        // would be switched off along with it.
        canvas.Object.Add(new StoreLoadingScreenController
        {
            loadingScreen = screen.Object,
            cGroup = screen.Object.Add<CanvasGroup>(),
        });
    }
}
