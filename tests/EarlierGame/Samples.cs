/*
 * Builds the same player's progress in each form in which it was stored: as JSON text and as
 * object graphs for the binary format. ByName hands out the graphs, and Save turns one into bytes,
 * with the binder Names putting in the stored assembly name. The small properties below the
 * versions supply the shared parts, so that the versions agree on levels, tutorial, player and
 * rewards.
 */
using System.Runtime.Serialization;
using System.Runtime.Serialization.Formatters.Binary;
using Core.Data.Cloud;
using Core.Data.Cloud.Dtos;
using Hollin.CloudData;
using Hollin.CloudData.Versioning;

namespace EarlierGame;

/// <summary>One player's progress as each version of the game stored it: two levels open, 5 undos, 4 hints, 3
/// shuffles.</summary>
public static class Samples
{
    /// <summary>
    /// The JSON sample repeats this number as text, so the two have to change together.
    /// </summary>
    public const long LastModified = 5_250_000_000_000_000_000;

    /// <summary>The first versions stored JSON. The number and the repeated marker are in the forms that it
    /// took.</summary>
    public const string Json = """
        {
          "last_modified": { "$content": 5250000000000000000, "$type": "System.Int64" },
          "CloudDataV3": {
            "mainGameDataDto": { "levelProgressData": [
              { "isUnlocked": true, "isComplete": true, "userHighScore": 120, "stars": 3, "bestTime": 41 },
              { "isUnlocked": true, "isComplete": false, "userHighScore": 0, "stars": 0, "bestTime": 0 }
            ] },
            "tutorialData": { "isComplete": false, "stepsCompleted": [0, 1, 2] },
            "playerData": { "isJourneyUnlocked": true, "undos": 5, "hints": 4, "shuffles": 3 },
            "journeyRewardsData": { "remainingAds": [7], "remainingRewards": [8, 9] },
            "settingsDto": { "useVibration": true, "useSound": false },
            "$type": "Core.Data.Cloud.CloudDataV3"
          },
          "CloudDataV2": { "$id": "1", "$type": "Ostrel.Modules.DataCloud2.Versioning.ObsoleteVersionable" },
          "CloudDataV1": { "$ref": "1" }
        }
        """;

    /// <summary>
    /// Each read builds the graphs anew. The sample "nothing" is an empty dictionary, without even
    /// last_modified.
    /// </summary>
    public static IReadOnlyDictionary<string, CloudDataDictionary> ByName => new Dictionary<string, CloudDataDictionary>
    {
        ["V1"] = V1,
        ["V2"] = V2,
        ["V3"] = V3,
        ["V4"] = V4,
        ["old names"] = OldNames,
        ["nothing"] = [],
    };

    /// <summary>
    /// One object serves the first two versions. Its two flags that PlayerDtoV2 lacks are stored
    /// only there.
    /// </summary>
    private static readonly PlayerDtoV1 FirstPlayer = new()
    {
        isTutorialSkipped = true,
        isJourneyUnlocked = true,
        undos = 5,
        hints = 4,
        shuffles = 3,
        extraSlotUnlocked = true,
    };

    /// <summary>
    /// Holds the same 5, 4 and 3 as FirstPlayer; a change to one belongs in the other too.
    /// </summary>
    private static readonly PlayerDtoV2 Player = new() { isJourneyUnlocked = true, undos = 5, hints = 4, shuffles = 3 };

    /// <summary>
    /// The counts give coral the won level and forest a closed and an open one, which makes two
    /// open levels in the main game. The braces without new add to the lists that the payload's
    /// field initializers have made, so those must not be null.
    /// </summary>
    private static CloudDataDictionary V1 => new()
    {
        ["last_modified"] = LastModified,
        ["CloudDataV1"] = new CloudDataV1
        {
            mainGameDataDto =
            {
                themeIds = { "coral", "forest" },
                noOfLevelsPerTheme = { 1, 2 },
                levelProgressData = { WonLevel, new LevelProgressDtoV1(), OpenLevel },
            },
            journeyDataDto = { themeIds = { "month" }, noOfLevelsPerTheme = { 1 }, levelProgressData = { WonLevel } },
            tutorialData = Tutorial,
            playerData = FirstPlayer,
            journeyRewardsData = Rewards,
        },
    };

    /// <summary>
    /// The key of the older version stays, but holds a marker in place of its data.
    /// </summary>
    private static CloudDataDictionary V2 => new()
    {
        ["last_modified"] = LastModified,
        ["CloudDataV1"] = new ObsoleteVersionable(),
        ["CloudDataV2"] = new CloudDataV2
        {
            mainGameDataDto = Levels,
            tutorialDto = Tutorial,
            playerDto = FirstPlayer,
            journeyRewardsDto = Rewards,
        },
    };

    /// <summary>
    /// Has no key for the older versions at all. The braces after settingsDto change one field of
    /// the existing object and leave vibration on.
    /// </summary>
    private static CloudDataDictionary V3 => new()
    {
        ["last_modified"] = LastModified,
        ["CloudDataV3"] = new CloudDataV3
        {
            mainGameDataDto = Levels,
            tutorialData = Tutorial,
            playerData = Player,
            journeyRewardsData = Rewards,
            settingsDto = { useSound = false },
        },
    };

    /// <summary>
    /// Older keys come with a marker or with null, so a reader has to take both for "no data here".
    /// The newest payload stands first, ahead of the markers.
    /// </summary>
    private static CloudDataDictionary V4 => new()
    {
        ["last_modified"] = LastModified,
        ["CloudDataV4"] = NewestPayload,
        ["CloudDataV3"] = new ObsoleteVersionable(),
        ["CloudDataV2"] = null,
        ["CloudDataV1"] = new ObsoleteVersionable(),
    };

    /// <summary>From the time when the game held the classes of the cloud save itself.</summary>
    private static CloudDataDictionary OldNames => new Ostrel.Modules.DataCloud2.CloudDataDictionary
    {
        ["last_modified"] = LastModified,
        ["CloudDataV4"] = NewestPayload,
        ["CloudDataV3"] = new Ostrel.Modules.DataCloud2.Versioning.ObsoleteVersionable(),
    };

    /// <summary>
    /// Serves both V4 and OldNames, so these carry equal progress under different type names for
    /// dictionary and marker.
    /// </summary>
    private static CloudDataV4 NewestPayload => new()
    {
        mainGameDto = Levels,
        tutorialDto = Tutorial,
        playerDto = Player,
        journeyRewardsDto = Rewards,
        settingsDto = { useSound = false },
        endlessDto = { mainJourneyIdToUseThemeFrom = "coral", levelsCompleted = 6 },
    };

    /// <summary>
    /// Gives a new object at each read. The formatter stores an object that occurs twice only once,
    /// with a reference to it, so the main game and the journey in V1 get a level each.
    /// </summary>
    private static LevelProgressDtoV1 WonLevel =>
        new() { isUnlocked = true, isComplete = true, userHighScore = 120, stars = 3, bestTime = 41 };

    /// <summary>
    /// The fields not set here stay false or zero: open, but not yet won.
    /// </summary>
    private static LevelProgressDtoV1 OpenLevel => new() { isUnlocked = true };

    /// <summary>
    /// Leaves out the closed level that V1 has between these two.
    /// </summary>
    private static DataDtoV2 Levels => new() { levelProgressData = List(WonLevel, OpenLevel) };

    /// <summary>
    /// Three steps are done, but isComplete stays false.
    /// </summary>
    private static TutorialDtoV1 Tutorial => new() { stepsCompleted = List(0, 1, 2) };

    private static JourneyRewardsDtoV1 Rewards => new() { remainingAds = List(7), remainingRewards = List(8, 9) };

    /// <summary>The bytes that the framework's own formatter makes of it.</summary>
    public static byte[] Save(object graph)
    {
        var stream = new MemoryStream();
        // The binder is asked for the names of the types as they are written. Every class in the
        // graph must be marked Serializable, or this throws.
        new BinaryFormatter { Binder = new Names() }.Serialize(stream, graph);
        return stream.ToArray();
    }

    /// <summary>A list without spare places. One that has grown item by item is stored with them, as in the first
    /// version here.</summary>
    private static List<T> List<T>(params T[] items) => new(items);

    /// <summary>
    /// Changes the assembly name that is stored for some types, so that the bytes name the library
    /// and not the assembly that these classes are compiled into.
    /// </summary>
    private sealed class Names : SerializationBinder
    {
        /// <summary>
        /// Asked only when something is read, and Save only writes.
        /// </summary>
        public override Type? BindToType(string assemblyName, string typeName) => throw new NotSupportedException();

        /// <summary>The cloud save was a library of its own.</summary>
        public override void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
        {
            // Null leaves a name as the formatter would write it. The type name therefore stays
            // for all, and the assembly changes only where the namespace starts with Hollin: the
            // payloads in Core and the old names in Ostrel keep their own.
            typeName = null;
            assemblyName = serializedType.Namespace!.StartsWith("Hollin")
                ? "com.hollin.userdatacloudsave, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null"
                : null;
        }
    }
}
