/*
 * Shows the pack cards and hands out what was bought. OnCreated builds one card per pack; the
 * routine started in OnStarted waits for the market, fills in the amounts, subscribes to the
 * purchase events, gives the purchases still waiting and then sets the prices. A purchase begun on
 * a card ends in OnPurchasedProduct or OnPurchaseProductFailed, and both lower the loading screen.
 * Catalogue and market products find their card through _packsInView, by product id. While the
 * panel is open, a ban keeps banner ads away.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Sells packs of power-ups for money. What a pack holds and costs comes from the library's store; whoever has
/// bought one gets it here, also when the game was gone in between.</summary>
public sealed class StorePanel : PanelWithBackground, IDataPersistable
{
    private const string FooterBanReason = "store-panel";
    private const string StoreFirstPurchaseDataCacheKey = "store-first-purchase";

    public Button backButton = null!;
    public ScrollView scrollRect = null!;

    /// <summary>Makes an empty card below the last one.</summary>
    public Func<StoreNormalPackView> storeNormalPackView = null!;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<StoreNormalPack> packs = [];

    private readonly AdVisibilityBan _storeOpenFooterBan = new(FooterBanReason);
    /// <summary>
    /// Keyed by product id, which must differ from pack to pack, since OnCreated fills this with
    /// Add.
    /// </summary>
    private readonly Dictionary<string, StoreNormalPackView> _packsInView = [];
    private bool _userHasMadeAtLeastOnePurchase;

    /// <summary>The market that this panel listens to, once there is one.</summary>
    private IMarket? _market;

    /// <summary>Where the player came from, as the reports call it.</summary>
    public string OpenedFrom { get; private set; } = "";

    private static DataManager Data => DataManager.Get!;

    /// <summary>
    /// Empty when no store is registered, so callers need no null check.
    /// </summary>
    private static IEnumerable<Assortment> Assortments => ServiceLocator<IStore>.Instance?.Assortments ?? [];

    private static bool HasCatalogue => Assortments.Any();

    public void EnablePanel(string origin)
    {
        OpenedFrom = origin;
        AdVisibilityBanManager.AddBan(HVAdType.Banner, _storeOpenFooterBan);
        Report(() => Analytics.ShowScreen(AppScreen.Store));
        // Each card keeps its own copy of the origin for the report on a started purchase, so all
        // are renewed at each opening.
        foreach (var card in _packsInView.Values)
        {
            card.OpenedFrom = origin;
        }
        var (journeyId, level, theme) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics();
        Report(() => Analytics.SendIapOpenEvent(journeyId, level, theme, origin));
        scrollRect.NormalizedPosition = Vector2.One;
        ShowPanel();
    }

    public void DisablePanel()
    {
        // Takes the same ban object that EnablePanel added, so the two calls belong together.
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _storeOpenFooterBan);
        HidePanel();
    }

    public void Save()
    {
        Game.Preferences.SetInt(StoreFirstPurchaseDataCacheKey, _userHasMadeAtLeastOnePurchase ? 1 : 0);
        Game.Preferences.Flush();
    }

    public void Load() =>
        _userHasMadeAtLeastOnePurchase = Game.Preferences.GetInt(StoreFirstPurchaseDataCacheKey) == 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        backButton.AddListenerWithMenuNavigationSound(DisablePanel);
        foreach (var pack in packs)
        {
            var card = storeNormalPackView();
            card.Setup(pack);
            // ProductName reads the pack, so Setup has to come first.
            _packsInView.Add(card.ProductName, card);
        }
        // Read before OnStarted starts the routine, because a waiting purchase may be reported
        // there and the report asks whether it is the first.
        Load();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartRoutine(WaitForMarketReady());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Still null when the panel goes before the market has answered; then there is nothing to
        // unsubscribe.
        if (_market is not null)
        {
            _market.OnPurchasedProductSuccess -= OnPurchasedProduct;
            _market.OnPurchasedProductFailure -= OnPurchaseProductFailed;
        }
    }

    private static void Report(Action report) => GameManager.Get!.SendAnalyticEvent(report);

    /// <summary>What was paid for is given as soon as the market has told all it knows, even if that is nothing. The
    /// market has waited for the catalogue, if there is any.</summary>
    private IEnumerator<Wait?> WaitForMarketReady()
    {
        // An error ends this wait too, so waiting purchases are given even if the market cannot
        // sell at the moment.
        yield return Wait.Until(
            () => MarketManager.Instance is { Market.Status: ModuleStatus.Ready or ModuleStatus.Error });
        _market = MarketManager.Instance!.Market;
        // Comes before the purchases below, so that amounts already in the catalogue are taken
        // over first.
        UpdatePacks();
        _market.OnPurchasedProductSuccess += OnPurchasedProduct;
        _market.OnPurchasedProductFailure += OnPurchaseProductFailed;
        foreach (var purchase in MarketManager.Instance.MarketMementoHolder.WaitingPurchases)
        {
            // Guarded one by one: a purchase that throws stops neither the others nor the rest of
            // this routine, which still has to set the prices.
            Game.Log.Guard(() => OnPurchasedProduct(purchase), "A purchase goes on waiting");
        }
        // Passes at once if the market is ready. After an error the cards keep the price from
        // their pack until it recovers.
        yield return Wait.Until(() => _market.Status == ModuleStatus.Ready);
        UpdatePrices(_market);
        if (!HasCatalogue)
        {
            // An empty catalogue gives UpdatePacks nothing to work on, so the cards are filled
            // when the first assortment appears.
            yield return Wait.Until(() => HasCatalogue);
            UpdatePacks();
        }
    }

    private void UpdatePacks()
    {
        foreach (var product in Assortments.SelectMany(shelf => shelf.Products))
        {
            UpdatePack(product);
        }
    }

    private void UpdatePack(Ostrel.StoreSystem.Product product)
    {
        // A catalogue product without a card is passed over, as the store may hold other things
        // than these packs.
        if (_packsInView.TryGetValue(product.ProductId, out var card))
        {
            product.Items.ForEach(item => card.UpdateAmounts(item.ItemId, item.Count));
        }
    }

    private void UpdatePrices(IMarket market)
    {
        foreach (var product in market.AvailableProducts)
        {
            if (_packsInView.TryGetValue(product.ProductId, out var card))
            {
                card.UpdatePrice(product);
            }
            else
            {
                Debug.Log("Did not find product in packs with id " + product.ProductId);
            }
        }
    }

    private void OnPurchasedProduct(Purchase purchase)
    {
        // Comes first, so that the player is not left behind the loading screen if giving the pack
        // throws. For a purchase handed out at the start the screen is down and this does nothing.
        StoreLoadingScreenController.Instance?.DeactivateScreen();
        // The result decides only about the report; the store is closed in either case.
        if (MarketManager.Instance!.MarketMementoHolder.GiveOnce(purchase, () => Data.GivePack(purchase.ProductId)))
        {
            ReportPurchase(purchase.ProductId);
        }
        MahjongEventsManager.Get!.OnStoreClose(this);
    }

    private void ReportPurchase(string product)
    {
        var (journeyId, level, theme) = Data.GetJourneyIdLevelIndexAndThemeForAnalytics();
        var origin = OpenedFrom;
        Report(() => Analytics.SendIapPurchasedEvent(journeyId, level, theme, origin, product));
        // The flag is set and saved before the report goes out, so later purchases, also after a
        // restart, skip this branch.
        if (!_userHasMadeAtLeastOnePurchase)
        {
            _userHasMadeAtLeastOnePurchase = true;
            Save();
            Report(() => Analytics.SendFirstPurchaseEvent(journeyId, level, product, origin));
        }
    }

    /// <summary>
    /// Only lets the loading screen go. The panel stays open, so the player can try again.
    /// </summary>
    private void OnPurchaseProductFailed(PurchaseFailReason reason) =>
        StoreLoadingScreenController.Instance?.DeactivateScreen();
}
