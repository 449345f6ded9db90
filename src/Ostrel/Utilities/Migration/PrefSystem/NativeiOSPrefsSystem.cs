namespace Ostrel;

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
