/*
 * Stands in for the device's stored values with one dictionary for each type of value, all held in
 * a Data object. It starts with the sample from IosMigrationUtility, which InjectData can replace;
 * reads and removals then work on the object in use.
 */
namespace Ostrel;

/// <summary>Values of the old app in memory, for tests and developers.</summary>
public sealed class MockiOSPrefsSystem : IiOSNativeSystemPreferences
{
    /// <summary>
    /// GetData builds new dictionaries at each call, so a removal here leaves other instances
    /// untouched.
    /// </summary>
    private Data data = IosMigrationUtility.GetData();

    /// <summary>
    /// The object is kept, not copied: RemoveKey also changes the caller's dictionaries.
    /// </summary>
    public void InjectData(Data other) => data = other;

    /// <summary>
    /// The key of the custom events counts as present whatever the data holds, even after
    /// RemoveKey.
    /// </summary>
    public bool HasKey(string key) => key == Data.CustomEventsKey || data.Integers.ContainsKey(key)
        || data.Strings.ContainsKey(key) || data.Booleans.ContainsKey(key) || data.Doubles.ContainsKey(key);

    public void RemoveKey(string key)
    {
        // A key may stand in several dictionaries, so all four are cleared; removing a missing key
        // does nothing.
        data.Integers.Remove(key);
        data.Strings.Remove(key);
        data.Booleans.Remove(key);
        data.Doubles.Remove(key);
    }

    public double? GetPreferenceDouble(string key) => data.Doubles.TryGetValue(key, out var value) ? value : null;

    public int? GetPreferenceInt(string key) => data.Integers.TryGetValue(key, out var value) ? value : null;

    public bool? GetPreferenceBool(string key) => data.Booleans.TryGetValue(key, out var value) ? value : null;

    public string? GetPreferenceString(string key) => data.Strings.GetValueOrDefault(key);

    /// <summary>Always the sample's names, whatever was injected.</summary>
    public string[] GetDispatchedCustomEvents() => [.. IosMigrationUtility.GetData().CustomEventsValues];

    public sealed class Data
    {
        public const string CustomEventsKey = "HVCEsDE";

        public List<string> CustomEventsValues = [];
        public Dictionary<string, int> Integers = [];
        public Dictionary<string, string> Strings = [];
        public Dictionary<string, bool> Booleans = [];
        public Dictionary<string, double> Doubles = [];
    }
}
