namespace Pellar;

/// <summary>Events that travel together, sorted by name. They share their keys and their global parameters.</summary>
internal sealed class EventPackage(IEnumerable<BrindleEvent> events)
{
    /// <summary>Stands for a user who is not known yet.</summary>
    public const string PendingUserId = "PendingBrindleUserId";

    /// <summary>How deep an event lies in the text that the publisher gets.</summary>
    public const int LevelsAroundEvent = 3;

    private const string UserIdMember = "user_id";

    public IReadOnlyList<BrindleEvent> Events { get; } =
        events.OrderBy(sent => sent.Type, StringComparer.Ordinal).ToArray();

    public EnvironmentProperties Keys => Events[0].Keys;

    /// <summary>The text that the publisher gets, and the user whom it names.</summary>
    /// <param name="now">In ticks of UTC.</param>
    /// <param name="userId">Takes the place of one that was not known yet.</param>
    public (string Body, string UserId) Build(long now, string userId)
    {
        var globals = Events[0].GlobalParametersJson;
        var values = Json.ReadObject(globals)!;
        if (values.GetValueOrDefault(UserIdMember) is string own and not ("" or PendingUserId))
        {
            userId = own;
        }
        else
        {
            values[UserIdMember] = userId;
            globals = Json.Serialize(values);
        }

        var groups = Events.GroupBy(sent => sent.Type)
            .Select(group => $"{Json.Serialize(group.Key)}:[{string.Join(',', group.Select(Describe))}]");
        var head = Complete($"{{\"timestamp\":{ToMilliseconds(now)}", globals);
        return ($"{{\"global_parameters\":{head},\"events\":{{{string.Join(',', groups)}}}}}", userId);

        string Describe(BrindleEvent sent)
        {
            var age = Math.Max(0, now - sent.TimeCreated);
            return Complete(
                $"{{\"timestamp\":{ToMilliseconds(sent.TimeCreated)},\"event_age\":{ToMilliseconds(age)}", sent.Json);
        }
    }

    /// <summary>Goes on with the members of another object, and ends the object.</summary>
    private static string Complete(string begun, string json) => begun + (json == "{}" ? "}" : $",{json[1..]}");

    private static long ToMilliseconds(long ticks) => ticks / TimeSpan.TicksPerMillisecond;
}
