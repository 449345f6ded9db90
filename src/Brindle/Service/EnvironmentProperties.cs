namespace Pellar;

/// <summary>Under which keys the publisher takes events.</summary>
/// <param name="ApiKey">Names the host to which events go.</param>
/// <param name="HmacKey">Signs the packages.</param>
public readonly record struct EnvironmentProperties(string ApiKey, string HmacKey)
{
    public string Address => $"https://{ApiKey}.{BrindleApp.Current.AnalyticsDomain}";

    /// <summary>A file that others can write must not choose the host: only a key of the publisher's form
    /// counts.</summary>
    public bool AreGuids => IsGuid(ApiKey) && IsGuid(HmacKey);

    /// <summary>Keys are for no log.</summary>
    public override string ToString() => nameof(EnvironmentProperties);

    /// <summary>The parser alone also takes blanks and signs, which no address can hold.</summary>
    private static bool IsGuid(string key) =>
        Guid.TryParseExact(key, "D", out var guid) && key.Equals(guid.ToString(), StringComparison.OrdinalIgnoreCase);
}
