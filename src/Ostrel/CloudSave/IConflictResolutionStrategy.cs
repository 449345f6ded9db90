namespace Ostrel.CloudSave;

/// <summary>Decides which of two copies the player keeps.</summary>
public interface IConflictResolutionStrategy
{
    CloudDataDictionary Resolve(CloudDataDictionary local, CloudDataDictionary remote, out bool remoteDataUsed);
}
