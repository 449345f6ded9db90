namespace Pellar;

/// <summary>Says in which way something happened that is counted.</summary>
public readonly record struct MetricTag(string Name, string Value);
