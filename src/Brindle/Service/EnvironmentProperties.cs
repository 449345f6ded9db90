namespace Pellar;

/// <summary>Under which keys the publisher takes events.</summary>
/// <param name="ApiKey">Names the host to which events go.</param>
/// <param name="HmacKey">Signs the packages.</param>
public readonly record struct EnvironmentProperties(string ApiKey, string HmacKey)
{
    public string Address => $"https://{ApiKey}.{BrindleApp.Current.AnalyticsDomain}";

    /// <summary>Whoever can write a file of the game must not choose the host: only a key of the publisher's form
    /// counts.</summary>
    public bool AreGuids => Guid.TryParseExact(ApiKey, "D", out _) && Guid.TryParseExact(HmacKey, "D", out _);

    /// <summary>Keys are for no log.</summary>
    public override string ToString() => nameof(EnvironmentProperties);
}
