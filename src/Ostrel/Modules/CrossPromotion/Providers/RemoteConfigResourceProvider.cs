/*
 * Reads the list once, during construction, so a later change of the remote value needs a new
 * provider. A missing value gives an empty list.
 */
namespace Ostrel;

/// <summary>The games that the studio names from afar.</summary>
public sealed class RemoteConfigResourceProvider(IRemoteConfig remoteConfig) : IResourceProvider
{
    private const string RemoteConfigKey = "CPv2";

    public IReadOnlyList<GameEntry> Entries { get; } = Read(remoteConfig);

    private static IReadOnlyList<GameEntry> Read(IRemoteConfig remoteConfig)
    {
        // Covers FindEntries too, so a refused icon path in one entry fails the whole list and
        // arrives as the inner exception.
        try
        {
            return remoteConfig.Deserialize<CrossPromoAssetDatabase>(RemoteConfigKey, "CP_RES")?.FindEntries() ?? [];
        }
        catch (Exception exception)
        {
            throw new CrossPromoException("Error initializing RemoteConfigResourceProvider", exception);
        }
    }
}
