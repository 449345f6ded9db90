using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>Compares two copies of the player's progress. One without a payload loses to one with it, and the device's
/// wins whenever the cloud's is not clearly better.</summary>
public abstract class ProgressResolution : IConflictResolutionStrategy
{
    protected virtual string CastError =>
        "Unable to cast. Received types local: {0}\nremote: {1} but tried to cast to {2}";

    public virtual CloudDataDictionary Resolve(
        CloudDataDictionary local, CloudDataDictionary remote, out bool remoteDataUsed)
    {
        var localData = FindPayload(local);
        remoteDataUsed = FindPayload(remote) is { } remoteData
            && (localData is null || CompareDataIfBothValid(localData, remoteData));
        return remoteDataUsed ? remote : local;
    }

    protected static object? FindPayload(CloudDataDictionary dictionary) =>
        dictionary.DoesKeyExistAndHasValidData(CloudData.Instance.LatestCloudDataVersionKey, out var payload)
            ? payload
            : null;

    /// <summary>In play order, from 0; -1 when no level is unlocked.</summary>
    protected static int GetHighestLevelUnlockedIndex(CloudDataV4 data) => data.mainGameDto.levelProgressData.Count - 1;

    protected abstract bool IsRemoteBetter(CloudDataV4 local, CloudDataV4 remote);

    private bool CompareDataIfBothValid(object local, object remote)
    {
        if (local is CloudDataV4 ours && remote is CloudDataV4 theirs)
        {
            return IsRemoteBetter(ours, theirs);
        }
        Debug.LogError(string.Format(CastError, local.GetType().Name, remote.GetType().Name, nameof(CloudDataV4)));
        return false;
    }
}
