/*
 * Answers which options the build has by looking them up in one list, to which nothing here adds,
 * so each flag reads false.
 */
namespace Ostrel;

public enum BuildOption
{
    DebugMenu = 0,
    WithoutAds = 1,
    DoNotFetchRemoteConfig = 2,
}

/// <summary>What this build was made with: nothing special.</summary>
public static class BuildOptions
{
    private static readonly List<BuildOption> Options = [];

    public static bool DebugMenuEnabled => Options.Contains(BuildOption.DebugMenu);

    public static bool WithoutAdsMode => Options.Contains(BuildOption.WithoutAds);

    public static bool DoNotFetchRemoteConfig => Options.Contains(BuildOption.DoNotFetchRemoteConfig);

    /// <summary>
    /// Returns the list itself, not a copy.
    /// </summary>
    public static IReadOnlyList<BuildOption> GetBuildOptions() => Options;
}
