/*
 * Keeps one PhoneVideo per ad unit id, created when the id is first shown or looked up by Find,
 * and passes what it tells on to Tell with that id.
 */
namespace Phone;

/// <summary>Those that fill the display.</summary>
public sealed class MaxVideos : MaxAds
{
    private readonly Dictionary<string, PhoneVideo> videos = [];

    internal MaxVideos(MaxSdk sdk, AdKind kind, string format) : base(sdk, kind, format)
    {
    }

    /// <summary>
    /// Asking creates nothing: an id without a video is simply not ready.
    /// </summary>
    public bool IsReady(string adUnitId) => videos.GetValueOrDefault(adUnitId) is { IsLoaded: true };

    public void Show(string adUnitId)
    {
        Hear(nameof(Show), adUnitId);
        Get(adUnitId).Show();
    }

    private protected override PhoneAd Find(string adUnitId) => Get(adUnitId);

    private PhoneVideo Get(string adUnitId)
    {
        if (!videos.TryGetValue(adUnitId, out var video))
        {
            // The callback must hand over the very video under construction, so it captures a
            // variable that is filled right after; a call from within the constructor would pass
            // null.
            PhoneVideo created = null!;
            videos[adUnitId] = video = created = new PhoneVideo(Kind, what => Tell(what, adUnitId, created));
        }
        return video;
    }
}
