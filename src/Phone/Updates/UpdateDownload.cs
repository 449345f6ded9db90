using System.Text.Json.Serialization;
using Engine;

namespace Phone;

/// <summary>A download of the store. It goes on while the app is closed.</summary>
internal sealed record UpdateDownload(int Version, DateTimeOffset Begun, double Seconds, DownloadOutcome Outcome)
{
    private const float PlaceOfFailure = 0.5f;

    /// <summary>From 0 to 1.</summary>
    [JsonIgnore]
    public float Progress => Seconds > 0
        ? (float)Math.Clamp((Game.Current.Clock.GetUtcNow() - Begun).TotalSeconds / Seconds, 0, 1)
        : 1;

    [JsonIgnore]
    public UpdateStatus Status => Outcome switch
    {
        DownloadOutcome.Downloaded when Progress == 1 => UpdateStatus.Downloaded,
        DownloadOutcome.Failed when Progress >= PlaceOfFailure => UpdateStatus.Failed,
        DownloadOutcome.Cancelled when Progress >= PlaceOfFailure => UpdateStatus.Canceled,
        _ => UpdateStatus.Downloading,
    };
}
