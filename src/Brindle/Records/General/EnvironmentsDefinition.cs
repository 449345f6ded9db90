namespace Pellar.BrindleEvents.General;

/// <summary>Under which keys the publisher takes events in the schema that any game can speak.</summary>
public static class EnvironmentsDefinition
{
    /// <param name="environment">"production" or "staging"; any other has no keys.</param>
    public static EnvironmentProperties? GetEnvironmentProperties(string environment) =>
        BrindleKeys.Current.General.TryGetValue(environment, out var keys) ? keys : null;
}
