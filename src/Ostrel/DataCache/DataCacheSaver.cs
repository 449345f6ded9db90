/*
 * Hangs a component on a scene object that survives scene changes, and uses its focus callback to
 * flush the cache's storage.
 */
using Engine;

namespace Ostrel;

/// <summary>Saves what <see cref="DataCache"/> holds when the app loses focus.</summary>
public sealed class DataCacheSaver : Component
{
    private static readonly AppValue<DataCacheSaver?> Instance = new();

    public static void CreateOrIgnore()
    {
        // Tests for life rather than null, so a component that is gone gets replaced.
        if (!Instance.Value.IsAlive())
        {
            var carrier = new SceneObject("DataCacheDevicePrefsSaver");
            carrier.KeepAcrossScenes();
            Instance.Value = carrier.Add<DataCacheSaver>();
        }
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
        {
            DataCache.Storage.Save();
        }
    }
}
