namespace Pellar;

/// <summary>Something that the publisher knows of the user, such as a segment. The hub carries it under
/// <see cref="Type"/> whenever it changes.</summary>
/// <param name="Name">Tells it from others.</param>
/// <param name="Value">None once the publisher has withdrawn it.</param>
public sealed record UserProperty(string Name, string? Value)
{
    public const string Type = "user_property";
}
