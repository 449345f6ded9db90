/*
 * Checks that VersionableConverter moves the newest payload to the present version and leaves an
 * ObsoleteVersionable in the old place. It works on the dictionary it is given, which is why
 * Dictionaries builds new ones at each call.
 */
using Ostrel.CloudSave;

namespace OstrelTests.CloudSave;

public class VersionableConverterTests
{
    private static readonly ObsoleteVersionable Marker = new();

    /// <summary>
    /// The flag is the expected return value, which is not the same as an untouched dictionary: one
    /// that holds just the marker under Progress1 gains a second under Progress2, and the call
    /// still returns false. When Progress2 is present, even as null, nothing is converted, so the 9
    /// in Progress1 stays beside the 8.
    /// </summary>
    public static TheoryData<CloudDataDictionary, bool, string> Dictionaries => new()
    {
        { [], true, "Progress1: ObsoleteVersionable, Progress2: " },
        {
            new() { ["Progress1"] = new Progress1 { level = "7" } }, true,
            "Progress1: ObsoleteVersionable, Progress2: 7"
        },
        { new() { ["Progress1"] = "no payload" }, true, "Progress1: ObsoleteVersionable, Progress2: " },
        { new() { ["Progress1"] = Marker }, false, "Progress1: ObsoleteVersionable, Progress2: ObsoleteVersionable" },
        { new() { ["Progress2"] = null }, false, "Progress2: " },
        {
            new() { ["Progress2"] = new Progress2 { level = 8 }, ["Progress1"] = new Progress1 { level = "9" } }, false,
            "Progress1: 9, Progress2: 8"
        },
    };

    [Theory]
    [MemberData(nameof(Dictionaries))]
    public void The_newest_payload_moves_to_the_present_version(
        CloudDataDictionary dictionary, bool isChanged, string expected)
    {
        Assert.Equal(isChanged, new SmallConverter().MigrateCloudDataIfRequired(dictionary));
        // Sorting makes the text independent of the order of insertion. Payloads show their level,
        // others their type name, and null shows as nothing, as in "Progress2: ".
        Assert.Equal(expected, string.Join(", ", dictionary.OrderBy(entry => entry.Key).Select(entry =>
            $"{entry.Key}: {entry.Value switch
            {
                Progress2 payload => payload.level,
                Progress1 payload => payload.level,
                var other => other?.GetType().Name,
            }}")));
        // Only then a second call finds nothing to do.
        Assert.False(new SmallConverter().MigrateCloudDataIfRequired(dictionary));
    }

    [Fact]
    public void A_payload_survives_an_upgrade_that_fails()
    {
        var payload = new Progress1 { level = "no number" };
        var dictionary = new CloudDataDictionary { ["Progress1"] = payload };
        Assert.Throws<FormatException>(() => new SmallConverter().MigrateCloudDataIfRequired(dictionary));
        // The old payload is still there and alone, so the marker may replace it only once the
        // conversion has succeeded.
        Assert.Same(payload, Assert.Single(dictionary).Value);
    }
}
