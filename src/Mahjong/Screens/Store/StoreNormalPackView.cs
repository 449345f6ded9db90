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

    private readonly Dictionary<string, StoreRewardInfoIcon> _rewardInfo = [];

    public string ProductName { get; private set; } = "";

    public void Setup(StoreNormalPack card)
    {
        ProductName = card.productName;
        packNameLocalization.SetLocalizationKey(card.packNameLocalizationKey, card.packNameFallback);
        packNameLocalization.Object.Get<Label>()!.Color = card.packNameColor;
        packDescriptionLocalization.SetLocalizationKey(card.descriptionLocalizationKey, card.descriptionFallback);
        packPriceTMP.Text = card.price;
        foreach (var reward in card.rewards)
        {
            var icon = _rewardInfo[reward.rewardType.Key()] = rewardIcon(reward.rewardType);
            icon.Setup(reward.amount);
        }
        gradientOfCard.Keys = card.cardGradient;
        ribbon.Color = card.ribbonColor;
        button.Clicked = BuyProduct;
    }

    public void BuyProduct() => ShowError();

    private static void ShowError() =>
        BlackNotificationSystem.Instance?.ShowNotificationWithText("An error occured. Try again later.", "");
}
