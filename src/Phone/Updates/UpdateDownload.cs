using System.Text.Json.Serialization;
using Engine;

namespace Phone;

/// <summary>A download of the store. It goes on while the app is closed.</summary>
internal sealed record UpdateDownload(int Version, DateTimeOffset Begun, double Seconds, DownloadOutcome Outcome)
{
    private const float PlaceOfFailure = 0.5f;

    /// <summary>From 0 to 1. A download that begins in the future is over: the clock was set back.</summary>
    [JsonIgnore]
    public float Progress => (Game.Current.Clock.GetUtcNow() - Begun).TotalSeconds is >= 0 and var passed
        && passed < Seconds ? (float)(passed / Seconds) : 1;

    [JsonIgnore]
    public UpdateStatus Status => Outcome switch
    {
        DownloadOutcome.Downloaded when Progress == 1 => UpdateStatus.Downloaded,
        DownloadOutcome.Failed when Progress >= PlaceOfFailure => UpdateStatus.Failed,
        DownloadOutcome.Cancelled when Progress >= PlaceOfFailure => UpdateStatus.Canceled,
        _ => UpdateStatus.Downloading,
    };
}
