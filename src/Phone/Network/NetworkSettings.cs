namespace Phone;

public sealed class NetworkSettings
{
    /// <summary>Whether the phone has a network at all.</summary>
    public bool IsOnline { get; set; } = true;

    /// <summary>Where the app asks for the time, such as "http://localhost:8080"; by default nothing answers
    /// there.</summary>
    public string TimeServer { get; set; } = "https://time.invalid";
}
