using Engine;

namespace Phone;

/// <summary>What an app wants to pass on.</summary>
public sealed record SharedContent(string Text)
{
    /// <summary>Stands above the choice of the app that gets it.</summary>
    public string Title { get; init; } = "";

    /// <summary>For apps that send letters.</summary>
    public string Subject { get; init; } = "";

    public Picture? Picture { get; init; }

    /// <summary>The only app that may get it.</summary>
    public string? Target { get; init; }

    /// <summary>Whether the app asks the player before it takes this, and tells when he cancels.</summary>
    public bool AsksPlayer { get; init; }
}
