namespace Ostrel.OldHVCustomEvents;

/// <summary>The keys of the old preferences. Dates are texts in the form of the player's language, in local
/// time.</summary>
public enum HVCustomPrefsPaths
{
    /// <summary>When the app was installed.</summary>
    PrefsTimeDayInstallationCustomEvents = 0,

    /// <summary>Never filled.</summary>
    PrefsTotalTimePlayed = 1,

    PrefsStartSessionTimeStamp = 2,

    /// <summary>When the last day of play was counted.</summary>
    PrefsDailySessionTimeStamp = 3,
}
