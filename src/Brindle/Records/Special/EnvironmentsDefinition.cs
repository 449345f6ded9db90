namespace Pellar.BrindleEvents.Special;

/// <summary>Under which keys the publisher takes events in the schema of this game.</summary>
public static class EnvironmentsDefinition
{
    /// <param name="environment">"production" or "staging"; any other has no keys.</param>
    public static EnvironmentProperties? GetEnvironmentProperties(string environment) =>
        BrindleKeys.Current.Special.TryGetValue(environment, out var keys) ? keys : null;
}
