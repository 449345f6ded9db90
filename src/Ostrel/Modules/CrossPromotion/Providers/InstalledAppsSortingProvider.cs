/*
 * Filters and orders the games in a lazy query, so the checks, the warnings and the look at
 * installed apps happen when the caller enumerates the result, as CrossPromo.Initialize does at
 * once.
 */
namespace Ostrel;

/// <summary>Leaves this game out, and puts those last that the player has.</summary>
public class InstalledAppsSortingProvider : ISortingProvider
{
    public virtual IEnumerable<GameEntry> Sort(IReadOnlyList<GameEntry> entries)
    {
        var ownId = AppDeclinationManager.AppDeclination?.BundleId;
        // False sorts before true, and OrderBy is stable: from a, b, c with a installed comes b,
        // c, a.
        return entries.Where(entry => HasId(entry) && entry.Id != ownId)
            .OrderBy(entry => DeviceApps.IsInstalled(entry.Id!));
    }

    private static bool HasId(GameEntry entry)
    {
        var hasId = !string.IsNullOrEmpty(entry.Id);
        if (!hasId)
        {
            Debug.LogWarning($"Null game entry id was found when sorting. It belongs to \"{entry.AppName}\".");
        }
        return hasId;
    }
}
