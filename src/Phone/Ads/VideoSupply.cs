namespace Phone;

/// <summary>What becomes of the next request for a rewarded video.</summary>
public enum VideoSupply
{
    /// <summary>A video plays.</summary>
    Ready,

    /// <summary>There is none, and the app learns so at once.</summary>
    None,

    /// <summary>The request is taken, but the video never arrives.</summary>
    TimesOut,

    /// <inheritdoc cref="TimesOut"/>
    Fails,
}
