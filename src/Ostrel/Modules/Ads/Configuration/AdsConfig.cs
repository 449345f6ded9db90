namespace Ostrel;

/// <summary>What advertising works with: the app's own configuration, and over it what the studio has set
/// remotely.</summary>
public sealed class AdsConfig
{
    public string SdkKey = "";
    public bool ShowFooterOnInitialize;
    public AmazonConfig Amazon = new();

    /// <summary>A kind without an id is switched off.</summary>
    public string FooterUnitId = "";
    public string MrecUnitId = "";
    public string InterstitialUnitId = "";

    /// <summary>Of an advertisement that is only loaded when it is asked for and no other is ready.</summary>
    public string FastInterstitialUnitId = "";
    public string RewardedUnitId = "";

    /// <inheritdoc cref="FastInterstitialUnitId"/>
    public string FastRewardedUnitId = "";
    public AdsRemoteConfigData RemoteData = new();

    /// <summary>The records in it are shared with the copy.</summary>
    public AdsConfig ShallowClone() => (AdsConfig)MemberwiseClone();

    /// <summary>The network that bids for the mediation's advertisements.</summary>
    public sealed class AmazonConfig
    {
        public bool IsTestModeEnabled;
        public string AppId = "";

        /// <summary>Only on iOS.</summary>
        public string? ContentUrl;
        public string FooterUnitId = "";
        public string MrecUnitId = "";
        public string InterstitialUnitId = "";
        public string RewardedUnitId = "";
    }
}
