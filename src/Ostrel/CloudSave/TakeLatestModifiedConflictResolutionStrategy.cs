namespace Ostrel.CloudSave;

/// <summary>The copy that changed last wins, the cloud's when both changed at once.</summary>
public sealed class TakeLatestModifiedConflictResolutionStrategy : IConflictResolutionStrategy
{
    public CloudDataDictionary Resolve(
        CloudDataDictionary local, CloudDataDictionary remote, out bool remoteDataUsed)
    {
        remoteDataUsed = remote.LastModified >= local.LastModified;
        return remoteDataUsed ? remote : local;
    }
}
