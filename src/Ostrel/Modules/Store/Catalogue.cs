namespace Ostrel
{
    /// <summary>Products that are sold together for money. Lists that are missing in the studio's text are empty
    /// here, and gaps in them are closed.</summary>
    public sealed class Assortment
    {
        public string AssortmentId = "";

        public List<StoreSystem.Product> Products { get; set => field = value.WithoutGaps(); } = [];

        /// <summary>Product ids.</summary>
        public List<string> Subscriptions { get; set => field = value.WithoutGaps(); } = [];

        /// <summary>Product ids of subscriptions that belong together, group by group.</summary>
        public List<List<string>> LinkedSubscriptions { get; set => field = value.WithoutGaps(); } = [];
    }

    /// <summary>Offers that are sold for coins.</summary>
    public sealed class PriceList
    {
        public string PriceListId = "";

        public List<PriceEntry> Items { get; set => field = value.WithoutGaps(); } = [];
    }

    public sealed class PriceEntry
    {
        public string ItemId = "";

        /// <summary>How many one purchase brings.</summary>
        public int Count;

        /// <summary>In coins.</summary>
        public int Price;
    }
}

namespace Ostrel.StoreSystem
{
    /// <summary>A product of the catalogue: what the player gets for it. What the market knows of it is a
    /// <see cref="Core.Product"/>.</summary>
    public sealed class Product
    {
        public string ProductId { get; set => field = value ?? ""; } = "";

        /// <summary>Whether it may be bought again.</summary>
        public bool IsConsumable = true;

        public List<ItemConfig> Items { get; set => field = value.WithoutGaps(); } = [];
    }
}
