namespace Ostrel.CustomEvents;

/// <summary>The events that the studio wants to hear of, in the order in which their rules are tested.</summary>
public sealed class RemoteConfiguration
{
    private const string LogTag = "CEL";

    public List<ComposedRule> Conditions = [];

    /// <summary>What the studio has set; no rules when nothing is set. A rule that makes no sense is left out, and no other
    /// with it.</summary>
    public static RemoteConfiguration Read(IRemoteConfig remoteConfig, string key)
    {
        var rules = remoteConfig.Deserialize<RemoteConfiguration>(key, LogTag)?.Conditions ?? [];
        foreach (var rule in rules.Where(rule => rule is { IsComplete: false }))
        {
            Debug.LogWarning(
                $"[{LogTag}] The rule \"{rule}\" lacks its name, its limit or its conditions, and never fires");
        }
        return new RemoteConfiguration { Conditions = rules.FindAll(rule => rule is { IsComplete: true }) };
    }
}
