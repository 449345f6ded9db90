/*
 * Merges the endless records as a side effect of IsRemoteBetter, which the base class calls only
 * when both copies hold a CloudDataV4.
 */
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>As <see cref="HighestLevelConflictResolution"/>, but whichever copy wins, the better endless record goes
/// with it.</summary>
public sealed class HighestLevelAndMergeHighestEndlessResolution : HighestLevelConflictResolution
{
    protected override string CastError =>
        "Unable to cast. Received types local: {0}/remote: {1} but tried to cast to {2}";

    public override CloudDataDictionary Resolve(
        CloudDataDictionary local, CloudDataDictionary remote, out bool remoteDataUsed)
    {
        Debug.Log($"Local exists: {FindPayload(local) is not null} Remote exists: {FindPayload(remote) is not null}");
        return base.Resolve(local, remote, out remoteDataUsed);
    }

    protected override bool IsRemoteBetter(CloudDataV4 local, CloudDataV4 remote)
    {
        // Changes both payloads in place, after which they share one object. Only a greater count
        // replaces the device's record: 15 against 12 takes the remote one, 12 against 12 keeps
        // the local one.
        local.endlessDto = remote.endlessDto = remote.endlessDto.levelsCompleted > local.endlessDto.levelsCompleted
            ? remote.endlessDto
            : local.endlessDto;
        return base.IsRemoteBetter(local, remote);
    }
}
