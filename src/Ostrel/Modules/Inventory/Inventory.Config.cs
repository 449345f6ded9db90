namespace Ostrel;

public sealed partial class Inventory
{
    /// <summary>How the studio sets the inventory up. Any of the lists may be missing.</summary>
    public sealed class Config
    {
        /// <summary>Granted once.</summary>
        public List<ItemConfig?>? InitialItems = [];

        public List<HookConfig?>? Hooks = [];

        public List<ItemCapacityConfig?>? Capacities = [];
    }

    public sealed class ItemCapacityConfig
    {
        public string? ItemId;

        /// <summary>How many a player may hold; 0 and less stand for no limit.</summary>
        public int Capacity;
    }
}
