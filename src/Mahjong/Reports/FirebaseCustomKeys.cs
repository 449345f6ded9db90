using Ostrel;

namespace Mahjong;

/// <summary>What every crash report tells of the game at that moment.</summary>
public static class FirebaseCustomKeys
{
    public static void SetThemeValue(string value) => Crashlytics.SetCustomKey("theme", value);

    public static void SetGlobalLevelIndexValue(string value) => Crashlytics.SetCustomKey("global_level_index", value);

    public static void SetIsEndlessValue(string value) => Crashlytics.SetCustomKey("is_endless", value);

    public static void SetAdaptiveEnabledValue(string value) => Crashlytics.SetCustomKey("adaptive_enabled", value);

    /// <summary>The tile, and whether the player, a hint or a revive has chosen it.</summary>
    public static void SetLastTileSelectedValue(int uniqueId, int sharedId, bool isHint, bool isRevive)
    {
        var source = isRevive ? "revive" : isHint ? "hint" : "normal";
        Crashlytics.SetCustomKey("last_tile_selected", $"id:{uniqueId}, sharedId:{sharedId}, selectionInfo:{source}");
    }

    public static void ResetLastTileSelectedValue() => Crashlytics.SetCustomKey("last_tile_selected", "");

    public static void SetUpdateDataFromCloudValue() => Crashlytics.SetCustomKey("update_data_from_cloud", "true");
}
