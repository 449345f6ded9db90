namespace Phone;

public sealed class AnalyticsSettings
{
    /// <summary>The call that fails, such as "LogEvent"; none when it is left out.</summary>
    public string? FailingCall { get; set; }
}
