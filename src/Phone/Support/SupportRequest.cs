namespace Phone;

/// <summary>A request in the form in which the service takes it and keeps it.</summary>
public sealed record RequestWrapper(SupportRequest request)
{
    /// <summary>Pictures that ship with the app.</summary>
    public IReadOnlyList<string> attachments { get; init; } = [];
}

/// <summary>What a player writes to the studio.</summary>
public sealed record SupportRequest(string subject, RequestComment comment)
{
    public Requester requester { get; init; } = new("", "");
    public IReadOnlyList<CustomField> custom_fields { get; init; } = [];
}

public sealed record RequestComment(string body);

/// <summary>Who writes; nobody says so with a rating.</summary>
public sealed record Requester(string name, string email);

public sealed record CustomField(long id, string value);
