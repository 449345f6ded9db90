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
