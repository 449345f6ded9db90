namespace Phone;

/// <summary>What an app hears of an advertisement, in this order.</summary>
public enum AdEvent
{
    Loaded,
    FailedToLoad,

    /// <summary>The app wanted to show it, but it does not open.</summary>
    FailedToShow,
    Opened,

    /// <summary>The player sees it.</summary>
    Impression,

    /// <summary>The impression has earned the app something.</summary>
    Paid,
    Clicked,

    /// <summary>The player has watched to the end.</summary>
    RewardEarned,
    Closed,
}
