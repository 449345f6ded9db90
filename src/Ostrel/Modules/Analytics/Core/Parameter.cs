namespace Ostrel.AnalyticsSystem;

/// <summary>One value of an event: a text, a whole number or a fraction.</summary>
public sealed record Parameter
{
    public Parameter(string id, string? value) => (Id, StringValue) = (id, value);

    public Parameter(string id, long value) => (Id, LongValue) = (id, value);

    public Parameter(string id, double value) => (Id, DoubleValue) = (id, value);

    public string Id { get; }

    public string? StringValue { get; }

    public long? LongValue { get; }

    public double? DoubleValue { get; }

    /// <summary>Whichever of the three there is; none for a text that is absent.</summary>
    public object? Value => DoubleValue ?? LongValue ?? (object?)StringValue;
}
