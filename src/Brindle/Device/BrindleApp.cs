using Engine;

namespace Pellar;

/// <summary>What the library has to be told of the app before it starts.</summary>
public sealed record BrindleApp
{
    private static readonly AppValue<BrindleApp> Running = new(() => new BrindleApp());

    public static BrindleApp Current
    {
        get => Running.Value;
        set => Running.Value = value;
    }

    /// <summary>The app's id in the platform's store.</summary>
    public string BundleId { get; init; } = "";

    /// <summary>The device's language, in two letters.</summary>
    public string DeviceLanguage { get; init; } = "--";

    /// <summary>Events go to a host below this domain, which the key names.</summary>
    public string AnalyticsDomain { get; init; } = "";

    /// <summary>Hears what happens in this library.</summary>
    public string MetricsHost { get; init; } = "";

    /// <summary>Whether the hub and the log tell of each request to the publisher's servers.</summary>
    public bool ShouldPublishHttpRequestInfo { get; init; }
}
