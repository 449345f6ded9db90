namespace Ostrel;

/// <summary>How the studio has newer versions offered.</summary>
public sealed class InAppUpdateConfigData
{
    public bool ShouldInitialize;

    /// <summary>Days between one offer of a version and the next, the first since it was first seen.</summary>
    public int[]? DaysToShow = [3, 7, 7];
}
