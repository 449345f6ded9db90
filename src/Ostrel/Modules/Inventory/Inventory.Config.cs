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
