namespace Phone;

public sealed class NetworkSettings
{
    public NetworkKind Kind { get; set; } = NetworkKind.Local;

    /// <summary>Whether the phone has a network at all.</summary>
    public bool IsOnline
    {
        get => Kind != NetworkKind.None;
        set => Kind = value ? NetworkKind.Local : NetworkKind.None;
    }

    /// <summary>Where the app asks for the time, such as "http://localhost:8080". By default the phone answers itself, as
    /// <see cref="ClockSettings.Server"/> says.</summary>
    public string TimeServer { get; set; } = "https://time.invalid";
}

public enum NetworkKind
{
    None,

    /// <summary>The telephone company's.</summary>
    Carrier,

    /// <summary>That of a house or an office.</summary>
    Local,
}
