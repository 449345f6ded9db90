using Engine;

namespace Ostrel;

/// <summary>Turns values that the studio's earlier iOS app has left on the device into a record of this one,
/// once.</summary>
public abstract class ABaseIosMigrator
{
    private static readonly AppValue<IiOSNativeSystemPreferences?> InUse = new();

    protected ABaseIosMigrator() =>
        PreferencesSystem = FactoryPrefsIosSystem.CreatePrefsSystemForThisPlatform();

    /// <summary>The old app's values; none where there can be none. Each new migrator sets it anew for all.</summary>
    public static IiOSNativeSystemPreferences? PreferencesSystem
    {
        get => InUse.Value;
        set => InUse.Value = value;
    }

    /// <summary>There once the migration has run.</summary>
    public abstract string MigrationKey { get; }

    /// <summary>Whether the old app has left anything for this migrator.</summary>
    public abstract bool HasData { get; }

    public bool HasMigrated => DataCache.HasData(MigrationKey);

    /// <param name="deleteKey">Whether what was migrated is deleted.</param>
    /// <param name="force">Migrates again, whatever was migrated before.</param>
    public abstract void Migrate(bool deleteKey, bool force);

    public abstract void ClearMigrationKey();

    /// <summary>What there is to migrate, for developers.</summary>
    public abstract string GetStateString();

    public static bool HasKey(string key) => PreferencesSystem?.HasKey(key) ?? false;

    public static double? GetDoubleKey(string key) => PreferencesSystem?.GetPreferenceDouble(key);

    public static int? GetIntKey(string key) => PreferencesSystem?.GetPreferenceInt(key);

    public static bool? GetBoolKey(string key) => PreferencesSystem?.GetPreferenceBool(key);

    /// <summary>Null when the key is missing, but empty where there can be no values of the old app.</summary>
    public static string? GetStringKey(string key) =>
        PreferencesSystem is { } preferences ? preferences.GetPreferenceString(key) : "";

    public static void RemoveKey(string key)
    {
        if (PreferencesSystem is { } preferences)
        {
            preferences.RemoveKey(key);
            Debug.Log(key + " has been erased successfully");
        }
    }

    public void MigrateDoubleKey(string key, bool deleteKey) =>
        Migrate(key, GetDoubleKey(key), OnMigrateDoubleKey, deleteKey);

    public void MigrateIntKey(string key, bool deleteKey) => Migrate(key, GetIntKey(key), OnMigrateIntKey, deleteKey);

    public void MigrateBoolKey(string key, bool deleteKey) =>
        Migrate(key, GetBoolKey(key), OnMigrateBoolKey, deleteKey);

    public void MigrateStringKey(string key, bool deleteKey) =>
        Migrate(key, GetStringKey(key), OnMigrateStringKey, deleteKey);

    /// <summary>This one has no blank before its arrow.</summary>
    public static string DumpIntKey(string name, string key) =>
        $"{name}-> HasData {HasKey(key)}, Value: {GetIntKey(key)?.ToString().ToYellow() ?? "null"}";

    public static string DumpBoolKey(string name, string key) =>
        Dump(name, key, GetBoolKey(key)?.ToString().ToYellow() ?? "null");

    public static string DumpStringKey(string name, string key) => Dump(name, key, GetStringKey(key));

    public static string DumpDoubleTimeDateKey(string name, string key) =>
        Dump(name, key, GetDoubleKey(key) is { } seconds
            ? IosMigrationUtility.ParseFrom1970((long)seconds).ToString().ToYellow()
            : "");

    public static string DumpStringTimeDateKey(string name, string key) =>
        Dump(name, key, IosMigrationUtility.ParseFromYyyyMmDd(GetStringKey(key))?.ToString().ToYellow());

    protected virtual void OnMigrateDoubleKey(string key, double? value)
    {
    }

    protected virtual void OnMigrateIntKey(string key, int? value)
    {
    }

    protected virtual void OnMigrateBoolKey(string key, bool? value)
    {
    }

    protected virtual void OnMigrateStringKey(string key, string? value)
    {
    }

    private static string Dump(string name, string key, string? value) =>
        $"{name} -> HasData {HasKey(key)}, Value: {value}";

    private static void Migrate<T>(string key, T value, Action<string, T> convert, bool deleteKey)
    {
        convert(key, value);
        if (deleteKey)
        {
            RemoveKey(key);
        }
        Debug.Log(key + " has been migrated successfully");
    }
}
