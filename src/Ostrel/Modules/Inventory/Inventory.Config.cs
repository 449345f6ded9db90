namespace Ostrel;

public sealed partial class Inventory
{
    /// <summary>How the studio sets the inventory up. What is granted only once must not lack anything.</summary>
    [AllOrNothing]
    public sealed class Config
    {
        /// <summary>Granted once.</summary>
        public List<ItemConfig> InitialItems { get; set => field = value.WithoutGaps(); } = [];

        public List<HookConfig> Hooks { get; set => field = value.WithoutGaps(); } = [];

        public List<ItemCapacityConfig> Capacities { get; set => field = value.WithoutGaps(); } = [];
    }

    public sealed class ItemCapacityConfig
    {
        public string ItemId { get; set => field = value ?? ""; } = "";

        /// <summary>How many a player may hold; 0 and less stand for no limit.</summary>
        public int Capacity;
    }
}

/// <summary>A grant as the studio describes it.</summary>
public sealed class ItemConfig
{
    /// <summary>A grant of more than this is a slip.</summary>
    public const int MostAtOnce = 1_000_000;

    public string ItemId = "";

    public int Count = 1;

    /// <summary>Above 0 the item lasts so long, and its count means nothing.</summary>
    public int Seconds;

    /// <summary>Whether the time is added to what the player has of the item.</summary>
    public bool ExpandTime = true;

    public ItemConfig Clone() => (ItemConfig)MemberwiseClone();
}
