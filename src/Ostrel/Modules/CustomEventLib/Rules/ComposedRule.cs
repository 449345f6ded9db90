namespace Ostrel.CustomEvents;

/// <summary>Sends the event of its name once its limit and one of its conditions pass. Rules of one name are the same
/// rule, in whatever case it is written.</summary>
public sealed class ComposedRule : IEquatable<ComposedRule>
{
    public string? Name;
    public List<ListOfRule>? Conditions;
    public Rule? Limit;

    /// <summary>Whether there is an event to send and all that the rule tests.</summary>
    internal bool IsComplete => !string.IsNullOrEmpty(Name) && IsTestable;

    private bool IsTestable =>
        Limit is not null && Conditions is not null && Conditions.TrueForAll(list => list?.Contains(null!) == false);

    public static bool operator ==(ComposedRule? one, ComposedRule? other) => one?.Equals(other) ?? other is null;

    public static bool operator !=(ComposedRule? one, ComposedRule? other) => !(one == other);

    public bool Check(ICustomEventLib lib) =>
        IsTestable && Limit!.Check(lib) && Conditions!.Exists(list => list.Check(lib));

    public override bool Equals(object? other) => Equals(other as ComposedRule);

    public bool Equals(ComposedRule? other) => other is not null
        && string.Equals(Name ?? "", other.Name ?? "", StringComparison.InvariantCultureIgnoreCase);

    public override int GetHashCode() =>
        string.IsNullOrEmpty(Name) ? 0 : StringComparer.InvariantCultureIgnoreCase.GetHashCode(Name);

    public override string ToString() => Name ?? "";
}
