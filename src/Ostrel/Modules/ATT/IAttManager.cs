namespace Ostrel;

/// <summary>The question whether the app may track the player. Android does not ask it.</summary>
public interface IAttManager
{
    event Action? OnAttShown;

    event Action<AttStatus>? OnAttStatusChanged;

    AttStatus CurrentAttStatus { get; }

    string ProviderClass { get; }

    string ProviderVersion { get; }

    bool IsAttAnswered { get; }

    /// <summary>Asks, if the platform wants that and the player has not answered yet.</summary>
    void TryShowPopup();
}

public enum AttStatus
{
    Disabled,
    Accepted,
    Declined,
}
