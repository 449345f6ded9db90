/*
 * Narrows the games to the remote choice and then leaves the rest to the base class, which removes
 * this game and puts installed ones last. The remote value is read once, at construction, and an
 * absent or empty one skips the narrowing.
 */
namespace Ostrel;

/// <summary>Shows the games that the studio has switched on, in its order. As long as it says nothing, all are
/// shown.</summary>
public sealed class RemoteConfigSortingProvider(IRemoteConfig remoteConfig) : InstalledAppsSortingProvider
{
    private const string RemoteConfigKey = "cp_sorting_provider";

    /// <summary>Ids, and whether they are switched on.</summary>
    private readonly OrderedDictionary<string, bool> _configData =
        remoteConfig.Deserialize<OrderedDictionary<string, bool>>(RemoteConfigKey, "CP_SORT") ?? [];

    public override IEnumerable<GameEntry> Sort(IReadOnlyList<GameEntry> entries)
    {
        // Counts the ids listed, not those switched on: a value in which each id is false still
        // gets here and shows no games.
        if (_configData.Count > 0)
        {
            // The studio's order survives within the installed and the new games, not across them.
            // With a, b and c all on and a installed, the result is b, c, a.
            return base.Sort(Choose(entries));
        }
        Debug.Log("Remote config sorting providers aren't set, use local values");
        return base.Sort(entries);
    }

    private List<GameEntry> Choose(IReadOnlyList<GameEntry> entries)
    {
        var chosen = new List<GameEntry>();
        // Walking the remote ids rather than the entries is what gives the result the remote
        // order.
        foreach (var id in _configData.Where(app => app.Value).Select(app => app.Key))
        {
            if (entries.FirstOrDefault(entry => entry.Id == id) is { } entry)
            {
                chosen.Add(entry);
            }
            else
            {
                Debug.LogWarningFormat("App id {0} from remote config was not found in local database entries", id);
            }
        }
        foreach (var entry in entries.Where(entry => !chosen.Exists(shown => shown.Id == entry.Id)))
        {
            Debug.LogWarningFormat("App id {0} from local database was not found in remote config entries", entry.Id);
        }
        return chosen;
    }
}
