namespace Phone;

public sealed class FirebaseSettings
{
    /// <summary>What the check of the phone's own parts finds.</summary>
    public DependencyStatus Dependencies { get; set; }
}

/// <summary>Whether the phone has what the studio's services need.</summary>
public enum DependencyStatus
{
    Available,
    Unavailable,

    /// <summary>The check itself fails: this and the next are no answers.</summary>
    Throws,

    /// <summary>The check never ends.</summary>
    Silent,
}
