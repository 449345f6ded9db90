namespace Ostrel;

/// <summary>How a player changes the answer about ads later.</summary>
public enum ConsentType
{
    None,

    /// <summary>In the phone's consent form.</summary>
    Ump,

    /// <summary>With a switch of the app.</summary>
    TargetedAds,
}
