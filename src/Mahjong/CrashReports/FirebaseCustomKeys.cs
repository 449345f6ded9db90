using Phone;

namespace Mahjong;

/// <summary>What every crash report tells of the game at that moment.</summary>
public static class FirebaseCustomKeys
{
    public static void SetThemeValue(string value) => Crashlytics.SetCustomKey("theme", value);

    public static void SetGlobalLevelIndexValue(string value) => Crashlytics.SetCustomKey("global_level_index", value);

    public static void SetIsEndlessValue(string value) => Crashlytics.SetCustomKey("is_endless", value);

    public static void SetAdaptiveEnabledValue(string value) => Crashlytics.SetCustomKey("adaptive_enabled", value);

    /// <summary>The tile, and whether the player, a hint or a revive has chosen it.</summary>
    public static void SetLastTileSelectedValue(TileView tile, TileViewSelector.TileSelectionInfo info)
    {
        var source = info.isRevive ? "revive" : info.isHint ? "hint" : "normal";
        Crashlytics.SetCustomKey(
            "last_tile_selected", $"id:{tile.uniqueId}, sharedId:{tile.sharedId}, selectionInfo:{source}");
    }

    public static void ResetLastTileSelectedValue() => Crashlytics.SetCustomKey("last_tile_selected", "");

    public static void SetUpdateDataFromCloudValue() => Crashlytics.SetCustomKey("update_data_from_cloud", "true");
}
