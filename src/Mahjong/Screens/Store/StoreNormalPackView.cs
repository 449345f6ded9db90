/*
 * Fills a store card from its StoreNormalPack and starts the purchase when the button is tapped.
 * StorePanel calls Setup first, since ProductName and the reward icons depend on it, and then
 * UpdateAmounts and UpdatePrice as the catalogue and the market answer. The outcome of a purchase
 * does not come back here: StorePanel hears the market's events and takes the loading screen down.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The card of a pack. It can be bought once the store's catalogue has filled it.</summary>
public sealed class StoreNormalPackView : Component
{
    public Button button = null!;
    public ALocalizedTextBase packNameLocalization = null!;
    public ALocalizedTextBase packDescriptionLocalization = null!;
    public Label packPriceTMP = null!;
    public GradientImage gradientOfCard = null!;
    public Image ribbon = null!;

    /// <summary>Makes a place for a kind of power-up beside those that the card has already.</summary>
    public Func<RewardType, StoreRewardInfoIcon> rewardIcon = null!;

    /// <summary>
    /// A pack may list each kind of power-up once, because Setup fills this with Add, which throws
    /// on a second entry of the same kind.
    /// </summary>
    private readonly Dictionary<RewardType, StoreRewardInfoIcon> _rewardInfo = [];
    private StoreNormalPack _pack = null!;
    /// <summary>
    /// Turns true with the first amount that the pack accepts. A price alone does not open the
    /// sale.
    /// </summary>
    private bool _marketReady;

    public string ProductName => _pack.productName;

    /// <summary>Where the player came from, as the reports call it.</summary>
    public string OpenedFrom { get; set; } = "";

    public void Setup(StoreNormalPack card)
    {
        _pack = card;
        packNameLocalization.SetLocalizationKey(card.packNameLocalizationKey, card.packNameFallback);
        packNameLocalization.Object.Get<Label>()!.Color = card.packNameColor;
        packDescriptionLocalization.SetLocalizationKey(card.descriptionLocalizationKey, card.descriptionFallback);
        packPriceTMP.Text = card.price;
        foreach (var reward in card.rewards)
        {
            _rewardInfo.Add(reward.rewardType, rewardIcon(reward.rewardType));
        }
        // Has to follow the loop, as it looks up the icon of each reward in the dictionary filled
        // there.
        ShowAmounts();
        gradientOfCard.Keys = card.cardGradient;
        ribbon.Color = card.ribbonColor;
        button.SetListenerWithButtonSound(BuyProduct);
    }

    public void UpdatePrice(Ostrel.Core.Product product) =>
        packPriceTMP.Text = product.Formatter!.FormatPriceAsLocalizedString();

    /// <summary>Takes over how many of a power-up the store's catalogue gives for the pack.</summary>
    public void UpdateAmounts(string rewardToUpdate, int itemCount)
    {
        if (!_pack.TakeAmount(rewardToUpdate, itemCount))
        {
            Debug.LogWarning($"The pack {ProductName} cannot give {itemCount} of \"{rewardToUpdate}\"");
            return;
        }
        ShowAmounts();
        _marketReady = true;
    }

    public void BuyProduct()
    {
        if (!_marketReady)
        {
            ShowError();
            return;
        }
        var loading = StoreLoadingScreenController.Instance!;
        try
        {
            Debug.Log("Try buy product " + ProductName);
            var (journeyId, level, theme) = DataManager.Get!.GetJourneyIdLevelIndexAndThemeForAnalytics();
            // Copied into locals, so that the report carries the values of this tap whenever it is
            // run.
            var (origin, product) = (OpenedFrom, ProductName);
            GameManager.Get!.SendAnalyticEvent(
                () => Analytics.SendIapStartEvent(journeyId, level, theme, origin, product));
            // Goes up before the purchase starts: a result that arrives within the call can then
            // lower it, and the check below finds IsUp false and shows no error.
            loading.ActivateScreen();
            ServiceLocator<IStore>.Instance!.Purchase(ProductName);
            // A refused start raises no event.
            if (loading.IsUp && MarketManager.Instance is not { Market.IsPurchaseInProgress: true })
            {
                loading.DeactivateScreen();
                ShowError();
            }
        }
        catch (Exception exception)
        {
            // Does nothing when the exception came before the screen was up.
            loading.DeactivateScreen();
            ShowError();
            Crashlytics.LogException(exception);
        }
    }

    private void ShowAmounts() => _pack.rewards.ForEach(reward => _rewardInfo[reward.rewardType].Setup(reward.amount));

    private static void ShowError() =>
        BlackNotificationSystem.Instance?.ShowNotificationWithText("An error occured. Try again later.", "");
}
