using Engine;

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

    /// <summary>What the card shows at first; the store's catalogue decides what the player gets.</summary>
    public List<StoreRewardInfoData> rewards = [];

    /// <summary>From top to bottom.</summary>
    public List<ColorKey> cardGradient = [];
    public Color ribbonColor = Color.White;
    public Color packNameColor = Color.White;
}

/// <summary>The packs in the order in which players see them.</summary>
[AssetPath("settings/store-packs.json")]
public sealed class StorePacks : SingletonDataAsset<StorePacks>
{
    public required List<StoreNormalPack> packs;
}
