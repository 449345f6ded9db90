/*
 * Snapshots the tutorial's state; the steps go into a new list, so later progress does not alter
 * it.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.TutorialDtoV1")]
public sealed class TutorialDtoV1
{
    public bool isComplete;
    public List<int> stepsCompleted = [];

    public TutorialDtoV1()
    {
    }

    public TutorialDtoV1(TutorialData tutorial) =>
        (isComplete, stepsCompleted) = (tutorial.isComplete, [.. tutorial.stepsCompleted]);
}
