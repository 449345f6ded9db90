namespace Phone;

public enum AdKind
{
    /// <summary>The strip along an edge of the display.</summary>
    Footer,

    /// <summary>The card beside the app's own screens.</summary>
    Mrec,

    /// <summary>Fills the display.</summary>
    Interstitial,

    /// <summary>Fills the display, and earns a player who watches it to the end a reward.</summary>
    Rewarded,
}
