namespace Ostrel;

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
