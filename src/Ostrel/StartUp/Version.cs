using Engine;

namespace Ostrel.Versioning;

/// <summary>The library's version, as the build has written it down.</summary>
public static class Version
{
    private const string ResourcesPathVersion = "ostrel-version.txt";

    private static readonly AppValue<string?> Cached = new();

    public static bool IsValid => Cached.Value is not null;

    /// <summary>The version; empty, with a line in the log, when there is none.</summary>
    public static string Get()
    {
        if (!IsValid && Game.Current.Assets.Exists(ResourcesPathVersion))
        {
            Cached.Value = Game.Current.Assets.Text(ResourcesPathVersion).Trim();
        }
        if (!IsValid)
        {
            Debug.Log("Can't Read Ostrel Version File");
        }
        return Cached.Value ?? "";
    }
}
