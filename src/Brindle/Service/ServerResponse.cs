namespace Pellar;

/// <summary>What the publisher says when it has taken a package. The hub carries it under
/// <see cref="EventDispatcherEventName"/>.</summary>
/// <param name="UserId">Whose events these were.</param>
/// <param name="Contents">What the publisher has assigned to the user.</param>
/// <param name="OriginClientEvents">The names of the events.</param>
public sealed record ServerResponse(
    string UserId, IReadOnlyList<UserProperty> Contents, IReadOnlySet<string> OriginClientEvents)
{
    public const string EventDispatcherEventName = "brindle_server_response";
}
