using Engine;
using Kit;
using Ostrel;
using Phone;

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

    private readonly Dictionary<RewardType, StoreRewardInfoIcon> _rewardInfo = [];
    private bool _marketReady;

    public string ProductName { get; private set; } = "";

    /// <summary>Where the player came from, as the reports call it.</summary>
    public string OpenedFrom { get; set; } = "";

    /// <summary>What the player gets.</summary>
    public IReadOnlyList<StoreRewardInfoData> Contents =>
        [.. _rewardInfo.Select(entry => new StoreRewardInfoData(entry.Key, entry.Value.amount))];

    public void Setup(StoreNormalPack card)
    {
        ProductName = card.productName;
        packNameLocalization.SetLocalizationKey(card.packNameLocalizationKey, card.packNameFallback);
        packNameLocalization.Object.Get<Label>()!.Color = card.packNameColor;
        packDescriptionLocalization.SetLocalizationKey(card.descriptionLocalizationKey, card.descriptionFallback);
        packPriceTMP.Text = card.price;
        foreach (var reward in card.rewards)
        {
            var icon = rewardIcon(reward.rewardType);
            icon.Setup(reward.amount);
            _rewardInfo.Add(reward.rewardType, icon);
        }
        gradientOfCard.Keys = card.cardGradient;
        ribbon.Color = card.ribbonColor;
        button.SetListenerWithButtonSound(BuyProduct);
    }

    public void UpdatePrice(Ostrel.Core.Product product) =>
        packPriceTMP.Text = product.Formatter!.FormatPriceAsLocalizedString();

    /// <summary>Takes over how many of a power-up the store's catalogue gives for the pack.</summary>
    public void UpdateAmounts(string rewardToUpdate, int itemCount)
    {
        var icon = _rewardInfo.FirstOrDefault(entry => entry.Key.Key() == rewardToUpdate).Value;
        if (icon is null || itemCount < 0)
        {
            Debug.LogWarning($"The pack {ProductName} cannot give {itemCount} of \"{rewardToUpdate}\"");
            return;
        }
        icon.Setup(itemCount);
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
            var (origin, product) = (OpenedFrom, ProductName);
            GameManager.Get!.SendAnalyticEvent(
                () => Analytics.SendIapStartEvent(journeyId, level, theme, origin, product));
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
            loading.DeactivateScreen();
            ShowError();
            Crashlytics.LogException(exception);
        }
    }

    private static void ShowError() =>
        BlackNotificationSystem.Instance?.ShowNotificationWithText("An error occured. Try again later.", "");
}
