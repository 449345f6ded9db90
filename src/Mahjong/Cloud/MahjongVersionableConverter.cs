/*
 * Lists the payload types from newest to oldest and generates sample saves in the older forms,
 * from which an upgrade can be tried out. The debug page calls the generator on a cleared save;
 * each case fills a new payload and stores it under its own type name.
 */
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The versions of the payload.</summary>
public sealed class MahjongVersionableConverter : VersionableConverter
{
    public override IEnumerable<Type> GetAllVersionTypes() =>
        [typeof(CloudDataV4), typeof(CloudDataV3), typeof(CloudDataV2), typeof(CloudDataV1)];

    /// <summary>
    /// Replaces only the entry of the requested version and leaves other keys alone. A version
    /// other than 1 to 3 logs an error and changes nothing.
    /// </summary>
    public override void GenerateAndOverwriteDataForVersion(int version, CloudDataDictionary dictionary)
    {
        switch (version)
        {
            case 1:
                var first = new CloudDataV1();
                Fill(first.mainGameDataDto.levelProgressData, completed: 7, first.tutorialData);
                dictionary[nameof(CloudDataV1)] = first;
                break;
            case 2:
                var second = new CloudDataV2();
                Fill(second.mainGameDataDto.levelProgressData, completed: 10, second.tutorialDto);
                dictionary[nameof(CloudDataV2)] = second;
                break;
            case 3:
                var third = new CloudDataV3();
                Fill(third.mainGameDataDto.levelProgressData, completed: 13, third.tutorialData);
                dictionary[nameof(CloudDataV3)] = third;
                break;
            default:
                Debug.LogError($"Data generation for version {version} is not implemented.");
                break;
        }
    }

    /// <summary>
    /// Expects empty lists, since it appends to both.
    /// </summary>
    private static void Fill(List<LevelProgressDtoV1> levels, int completed, TutorialDtoV1 tutorial)
    {
        const int tutorialSteps = 17;
        // Runs one round past the completed count to add the level that lies open next: 7 gives 8
        // entries, of which the first 7 are complete and the last is only unlocked.
        for (var i = 0; i <= completed; i++)
        {
            levels.Add(new LevelProgressDtoV1 { isUnlocked = true, isComplete = i < completed });
        }
        // Marks steps 0 to 16 as done, but leaves the tutorial's isComplete flag false.
        tutorial.stepsCompleted.AddRange(Enumerable.Range(0, tutorialSteps));
    }
}
