namespace Ostrel;

/// <summary>How a platform asks whether the app may track the player.</summary>
public interface IAttProvider
{
    /// <summary>Tells whether the player said yes.</summary>
    event Action<bool>? OnAttPopupClosed;

    bool IsAttAnswered { get; }

    /// <summary>Whether this platform asks at all.</summary>
    bool DoesHandleAtt { get; }

    bool IsAttAccepted { get; }

    string Version { get; }

    void Initialize();

    /// <summary>Returns whether the question is on the screen now.</summary>
    bool ShowAttPopup();
}

public static class AttProviderFactory
{
    public static IAttProvider CreateIAttProvider() => new AndroidAttProvider();
}
