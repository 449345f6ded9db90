/*
 * Supplies the small game that the cloud tests play: its payload in several versions, and the
 * converter, serializer, conflict strategy and analytics handler that CloudData asks for.
 * Progress1 turns into Progress2, which is the end of the chain. Three classes share the stored
 * name "Small.Progress2", but SmallConverter lists only the real one, so records written by the
 * other two are read back as Progress2.
 */
using Engine;
using Ostrel.CloudSave;

namespace OstrelTests.CloudSave;

/// <summary>The payload of a game whose progress is one number.</summary>
[StoredName("Small.Progress2")]
public sealed class Progress2 : IVersionable
{
    public int level = 1;

    public bool CanBeConvertedToNewerVersion => false;

    public IVersionable? ConvertToNextVersion() => null;
}

/// <summary>It was a text once.</summary>
[StoredName("Small.Progress1")]
public sealed class Progress1 : IVersionable
{
    public string level = "";

    public bool CanBeConvertedToNewerVersion => true;

    /// <summary>
    /// A text that is no number, the empty default included, throws a FormatException here.
    /// </summary>
    public IVersionable ConvertToNextVersion() => new Progress2 { level = int.Parse(level) };
}

/// <summary>As a later version of the game will store it.</summary>
[StoredName("Small.Progress2")]
public sealed class LaterProgress2
{
    public int level;
    public int coins;
}

/// <summary>As the very first version stored it.</summary>
[StoredName("Small.Progress2")]
public sealed class EmptyProgress2;

public sealed class SmallConverter : VersionableConverter
{
    public override IEnumerable<Type> GetAllVersionTypes() => [typeof(Progress2), typeof(Progress1)];
}

public sealed class SmallSerializer : DeprecatedSerializer
{
    public override CloudDataDictionary Deserialize(string text) =>
        JsonForm.Record.Read<CloudDataDictionary>(text, StoredClasses.ByName)!;

    /// <summary>
    /// The old JSON form is for reading only, so a provider that tried to write it would fail the
    /// test.
    /// </summary>
    public override string Serialize(CloudDataDictionary dictionary) => throw new NotSupportedException();
}

/// <summary>Who has got further wins; on a tie the device.</summary>
public sealed class HighestLevel : IConflictResolutionStrategy
{
    public CloudDataDictionary Resolve(CloudDataDictionary local, CloudDataDictionary remote, out bool remoteDataUsed)
    {
        // Only a strictly higher level lets the cloud win: 5 against 2 takes remote, 5 against 5
        // keeps local. The chosen dictionary itself is returned, not a copy.
        remoteDataUsed = LevelIn(remote) > LevelIn(local);
        return remoteDataUsed ? remote : local;
    }

    /// <summary>
    /// Without a valid Progress2 the level is 0, so an old Progress1 counts for nothing until it
    /// has been converted.
    /// </summary>
    public static int LevelIn(CloudDataDictionary dictionary) =>
        dictionary.DoesKeyExistAndHasValidData(nameof(Progress2), out var value) ? ((Progress2)value).level : 0;
}

public sealed class LevelReport : IAnalyticsHandler
{
    public List<object> Sent { get; } = [];

    public Action<object[]>? AnalyticsSendingMethod
    {
        // The core's sending method simply appends to Sent, so a report of level 5 leaves a single
        // 5 there.
        get => Sent.AddRange;
        set => throw new NotSupportedException();
    }

    public object[] GetAnalyticsData(CloudDataDictionary dictionary) => [HighestLevel.LevelIn(dictionary)];
}
