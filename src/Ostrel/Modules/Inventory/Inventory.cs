/*
 * Holds the player's items in memory in _data and writes the whole record to the cloud on every
 * change. Initialize must come first: it sets the cloud, loads the record and only then asks for
 * the remote configuration, which Apply turns into starting items, hooks and capacities. News from
 * the cloud or a login leads to MergeWithCloud, which joins the stored record into the one in
 * memory. Changes end in DataChanged, which saves and then tells the listeners.
 */
using System.Text.Json;

namespace Ostrel;

/// <summary>What the player holds, kept in the library's cloud. Every change is saved at once.</summary>
public sealed partial class Inventory : Module<Inventory>, IInventory
{
    public const string RemoteConfigKey = "InventoryConfig";
    public const string DataKey = "ostrel-inventory-data";

    /// <summary>A listener that fails on a change keeps it neither from the disk nor from others.</summary>
    private const string ListenerFailed = "A listener failed when the inventory had changed";

    /// <summary>
    /// By item id. Filled only from the configuration, and not part of the saved record.
    /// </summary>
    private readonly Dictionary<string, int> _capacities = [];

    private IDataCloud _dataCloud = null!;
    private ITimeProvider _timeProvider = null!;
    private Data _data = new();

    public event Action? OnInventoryChanged;
    public event Action<IReadOnlyList<Item>>? OnItemsAdded;
    public event Action<IReadOnlyList<Item>>? OnItemsRemoved;
    public event Action<IReadOnlyList<TempItem>>? OnTempItemsAdded;
    public event Action<IReadOnlyList<TempItem>>? OnTempItemsRemoved;

    public void Initialize(IDataCloud dataCloud, ITimeProvider timeProvider, IRemoteConfig remoteConfig)
    {
        Debug.LogBreadcrumb(this);
        (_dataCloud, _timeProvider) = (dataCloud, timeProvider);
        dataCloud.DataUpdated += DataCloudOnDataUpdated;
        dataCloud.AccountStatusChanged += DataCloudOnAccountStatusChanged;
        // Must precede Apply, which reads InitialItemsAdded from the loaded record to decide
        // whether the starting items are still due.
        _data = LoadData();
        remoteConfig.AfterFirstFetch(() => remoteConfig.Follow<Config>(RemoteConfigKey, "INV", Apply));
    }

    protected override void OnFrame() => UpdateTemporaryItems();

    private void Apply(Config config)
    {
        Debug.LogBreadcrumb(this, "ApplyConfigAsync");
        if (!_data.InitialItemsAdded)
        {
            // Set before the grant, so that a save made while the items are added already carries
            // the flag. DataChanged below stores it even when the list is empty.
            _data.InitialItemsAdded = true;
            AddItemConfigs(config.InitialItems.WithoutFaults(RemoteConfigKey));
        }
        AddHooks(config);
        AddCapacities(config);
        DataChanged();
    }

    private void AddCapacities(Config config)
    {
        // Without this, items that a newer configuration leaves out would keep their capacity, and
        // WarnOfSecond would take the entries of the previous one for duplicates.
        _capacities.Clear();
        foreach (var entry in config.Capacities)
        {
            // Has to come before the assignment, or it would find the entry just made. Capacities
            // of 10 and then 25 for one item give a warning, and 25 holds.
            WarnOfSecond(_capacities, entry.ItemId, "capacities");
            _capacities[entry.ItemId] = entry.Capacity;
        }
    }

    private static void WarnOfSecond<T>(Dictionary<string, T> entered, string itemId, string what)
    {
        if (entered.ContainsKey(itemId))
        {
            Debug.LogWarning($"{RemoteConfigKey}: {itemId} has several {what}, and the last one holds");
        }
    }

    /// <summary>What cannot be read is kept under another key: the player's other devices may have a newer
    /// version.</summary>
    private Data LoadData()
    {
        var text = _dataCloud.LoadString(DataKey) ?? "";
        try
        {
            var data = DataCacheLite.Deserialize<Data>(text) ?? new Data();
            // Merged, an impossible date would outlast the real ones.
            data.TempItems.RemoveAll(item => GetTemporaryItemExpirationDate(item) == DateTime.MinValue);
            return data;
        }
        catch (JsonException exception)
        {
            const string aside = DataKey + "-damaged";
            // The next SaveData writes over DataKey, so the unreadable text is copied first. There
            // is one such copy: a later damaged record replaces it.
            _dataCloud.SaveString(aside, text);
            Debug.LogError($"The record \"{DataKey}\" is damaged and was kept as \"{aside}\": {exception.Message}");
            return new Data();
        }
    }

    private void SaveData(Data data)
    {
        _dataCloud.SaveString(DataKey, DataCacheLite.Serialize(data));
        _dataCloud.Sync();
    }

    private void DataChanged()
    {
        // Saved before the listeners run, so that what they do cannot hold up the record.
        SaveData(_data);
        Game.Log.Guard(OnInventoryChanged, ListenerFailed);
    }

    private void MergeWithCloud()
    {
        _data.MergeItemsForHigherValue(LoadData());
        DataChanged();
    }

    private void DataCloudOnDataUpdated(string[] ids)
    {
        if (ids.Contains(DataKey))
        {
            MergeWithCloud();
        }
    }

    private void DataCloudOnAccountStatusChanged(AccountStatus status)
    {
        switch (status)
        {
            case AccountStatus.LoggedIn or AccountStatus.LoggedInAnotherAccount:
                MergeWithCloud();
                break;
            // On logout nothing is merged and no listener is told; the items in memory are just
            // written out.
            case AccountStatus.LoggedOut or AccountStatus.LoggedOutFromCurrentAccount:
                SaveData(_data);
                break;
        }
    }
}
