namespace Ostrel;

/// <summary>Knows which versions have run on this installation.</summary>
public interface IInfoProvider
{
    LaunchTypes LaunchType { get; }

    /// <summary>The versions that ran here, oldest first.</summary>
    IReadOnlyList<Version> VersionHistory { get; }

    /// <summary>When each of them first ran, in UTC.</summary>
    IReadOnlyList<DateTime> FirstRunHistory { get; }
}
