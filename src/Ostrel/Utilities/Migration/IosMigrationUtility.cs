using System.Globalization;

namespace Ostrel;

/// <summary>How the old app wrote its dates, and what it may have left.</summary>
public static class IosMigrationUtility
{
    public static DateTime ParseFrom1970(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>The midnight with which that day begins; null when the text is no such date.</summary>
    public static DateTime? ParseFromYyyyMmDd(string? text) => DateTime.TryParseExact(
        text, "yyyyMMdd", CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date) ? date : null;

    public static MockiOSPrefsSystem.Data GetData() => new()
    {
        Integers = new Dictionary<string, int>
        {
            ["HVApStNOK"] = 1,
            ["HVApStNdpK"] = 1,
            ["HVApStmpk"] = 1,
            ["HVApStNGSK"] = 1,
            ["HVApStNGFK"] = 1,
        },
        Strings = new Dictionary<string, string> { ["HVApStLDOk"] = "20190918" },
        Doubles = new Dictionary<string, double> { ["HVApStIDk"] = 1568735559.0 },
        CustomEventsValues =
        [
            "evt_LD3_OpenAppD5", "evt_LD4_OpenAppD10", "evt_OpenAppD1", "evt_OpenAppD2", "evt_OpenAppD3",
            "evt_OpenAppD5", "evt_OpenAppD7", "evt_OpenAppD10", "evt_OpenAppD15", "evt_OpenAppD20", "evt_OpenAppD25",
            "evt_OpenAppD30", "evt_EGS1_LimitD1", "evt_EGS2_LimitD1", "evt_EGS2_LimitD2", "evt_EGS1_LimitD2",
            "event_5EndGame_BeforeD8", "evt_EGS5_LimitD8", "evt_MP30_LimitD2", "evt_LD2_IR75_LimitD2",
            "evt_LD6_IR75_LimitD8", "evt_IR75_LimitM60", "evt_IR5_LimitM60", "evt_EGS6_LimitD2", "L2_LimitD2",
            "evt_L5_IR75_LimitD10", "evt_L2_IR75_LimitD3", "evt_L2_IR75_LimitD5", "evt_LD2_IR01_LimitD2",
            "evt_LD5_IR75_AR75_LimitM120", "evt_LD5_L7_MP60_LimitD11", "evt_L2_EGS6_LimitD2", "evt_L2_MP30_LimitD2",
            "evt_L2_IR75_LimitD2", "evt_MP45_LimitD2",
        ],
    };
}

/// <summary>What the studio's earlier iOS app has left on the device. What is missing reads as null.</summary>
public interface IiOSNativeSystemPreferences
{
    bool HasKey(string key);

    void RemoveKey(string key);

    double? GetPreferenceDouble(string key);

    int? GetPreferenceInt(string key);

    bool? GetPreferenceBool(string key);

    string? GetPreferenceString(string key);

    /// <summary>The names of the custom events that the old app has sent.</summary>
    string[]? GetDispatchedCustomEvents();
}

public static class FactoryPrefsIosSystem
{
    /// <summary>Only iOS devices can have values of the old app.</summary>
    public static IiOSNativeSystemPreferences? CreatePrefsSystemForThisPlatform() =>
        Native.IsIos ? new NativeiOSPrefsSystem() : null;
}

/// <summary>Only a build for iOS has the native code that reaches the old app's values. This one finds none.</summary>
public sealed class NativeiOSPrefsSystem : IiOSNativeSystemPreferences
{
    public bool HasKey(string key) => false;

    public void RemoveKey(string key)
    {
    }

    public double? GetPreferenceDouble(string key) => null;

    public int? GetPreferenceInt(string key) => null;

    public bool? GetPreferenceBool(string key) => null;

    public string? GetPreferenceString(string key) => null;

    public string[]? GetDispatchedCustomEvents() => null;
}

/// <summary>Values of the old app in memory, for tests and developers.</summary>
public sealed class MockiOSPrefsSystem : IiOSNativeSystemPreferences
{
    private Data data = IosMigrationUtility.GetData();

    public void InjectData(Data other) => data = other;

    public bool HasKey(string key) => key == Data.CustomEventsKey || data.Integers.ContainsKey(key)
        || data.Strings.ContainsKey(key) || data.Booleans.ContainsKey(key) || data.Doubles.ContainsKey(key);

    public void RemoveKey(string key)
    {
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
