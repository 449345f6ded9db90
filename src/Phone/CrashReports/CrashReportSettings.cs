namespace Phone;

public sealed class CrashReportSettings
{
    /// <summary>The call that fails, such as "SetUserId"; none when it is left out.</summary>
    public string? FailingCall { get; set; }
}
