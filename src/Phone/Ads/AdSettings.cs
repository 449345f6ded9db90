namespace Phone;

public sealed class AdSettings
{
    public VideoSupply RewardedVideos { get; set; } = VideoSupply.Ready;

    /// <summary>Whether there are advertisements between levels.</summary>
    public bool ShowsInterstitials { get; set; }
}
