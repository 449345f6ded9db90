using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Power-ups that the store sells together, and how their card looks.</summary>
public sealed class StoreNormalPack
{
    /// <summary>The product's id in the platform's shop and in the store's catalogue.</summary>
    public required string productName;
    public required string packNameLocalizationKey;
    public string packNameFallback = "";
    public required string descriptionLocalizationKey;
    public string descriptionFallback = "";

    /// <summary>Shown until the platform's shop has told what it costs this player.</summary>
    public string price = "";

    /// <summary>What the player gets. The amounts are those of the store's catalogue once it has been read.</summary>
    public List<StoreRewardInfoData> rewards = [];

    /// <summary>From top to bottom.</summary>
    public List<ColorKey> cardGradient = [];
    public Color ribbonColor = Color.White;
    public Color packNameColor = Color.White;

    /// <summary>Takes over how many of a power-up the catalogue gives. False when the pack cannot give them.</summary>
    public bool TakeAmount(string item, int count)
    {
        if (count is < 0 or > ItemConfig.MostAtOnce
            || rewards.Find(reward => reward.rewardType.Key() == item) is not { } reward)
        {
            return false;
        }
        reward.amount = count;
        return true;
    }
}

/// <summary>The packs in the order in which players see them.</summary>
[AssetPath("settings/store-packs.json")]
public sealed class StorePacks : SingletonDataAsset<StorePacks>
{
    public required List<StoreNormalPack> packs;

    /// <summary>Has the library deliver the packs, also those that are no longer sold. It asks for them when it opens its
    /// store.</summary>
    public static void HandOver() => StoreModule.ListOwnProducts = () =>
    [
        .. Get.packs.Select(pack => new Ostrel.StoreSystem.Product
        {
            ProductId = pack.productName,
            Items = [.. pack.rewards.Select(
                part => new ItemConfig { ItemId = part.rewardType.Key(), Count = part.amount })],
        }),
    ];
}
