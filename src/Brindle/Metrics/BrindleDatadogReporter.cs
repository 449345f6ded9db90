using System.Text;
using Engine;

namespace Pellar;

/// <summary>Tells the publisher how this library fares. A few devices count for all, and no caller waits for an
/// answer.</summary>
public sealed class BrindleDatadogReporter
{
    private const string AppId = "qvbrindle";
    private const int LongestTag = 99;

    private static readonly AppValue<BrindleDatadogReporter> Running = new(() => new BrindleDatadogReporter());

    private readonly PublisherClient client = new();
    private readonly string endpoint = $"https://{BrindleApp.Current.MetricsHost}/client_metrics";
    private readonly OrderedDictionary<string, object?> payloadHeader = DescribeApp();

    private BrindleDatadogReporter()
    {
    }

    public static BrindleDatadogReporter Instance => Running.Value;

    /// <summary>Counts that something has happened.</summary>
    /// <param name="name">What has happened.</param>
    /// <param name="sampleRate">How many of a hundred are reported; each then counts for the others.</param>
    /// <param name="tags">In which way it has happened.</param>
    /// <param name="value">How often it has happened.</param>
    public void SendCounterMetric(string name, int sampleRate, MetricTag[]? tags = null, int value = 1)
    {
        if (sampleRate == 100 || Random.Shared.Next(100) < sampleRate)
        {
            Task.Run(() => Send(name, tags ?? [], value * 100L / sampleRate));
        }
    }

    /// <summary>Counts an event that lacks something of what it should have.</summary>
    public void CountMissing(string value, string name)
    {
        if (value == "")
        {
            SendCounterMetric("invalid_event_key", 1, [new MetricTag("missing_key", name)]);
        }
    }

    private async Task Send(string name, MetricTag[] tags, long value)
    {
        var instance = new OrderedDictionary<string, object?> { ["value"] = value };
        if (tags.Length > 0)
        {
            instance["tags"] = Array.ConvertAll(tags, Describe);
        }
        var body = Json.Serialize(new OrderedDictionary<string, object?>
        {
            ["global"] = payloadHeader,
            ["events"] = new[]
            {
                new OrderedDictionary<string, object?>
                {
                    ["name"] = $"{AppId}.{name}",
                    ["type"] = "counter",
                    ["instances"] = new[] { instance },
                },
            },
        });
        try
        {
            await client.Post(endpoint, Encoding.UTF8.GetBytes(body));
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            // One count less changes nothing.
        }
    }

    private static OrderedDictionary<string, object?> DescribeApp()
    {
        var version = typeof(BrindleDatadogReporter).Assembly.GetName().Version!;
        return new()
        {
            ["appId"] = AppId,
            ["appVersion"] = version.ToString(3),
            ["environment"] = "production",
            ["platform"] = BrindleDefaults.Platform,
            ["extraTags"] = new[]
            {
                Describe(new MetricTag("bundleId", BrindleDefaults.BundleId)),
                Describe(new MetricTag("major", $"{version.Major}")),
                Describe(new MetricTag("minor", $"{version.Minor}")),
                Describe(new MetricTag("patch", $"{version.Build}")),
            },
        };
    }

    private static OrderedDictionary<string, object?> Describe(MetricTag tag) =>
        new() { ["tagVal"] = Cut(tag.Value), ["tagName"] = Cut(tag.Name) };

    private static string Cut(string text) => text.Length > LongestTag ? text[..LongestTag] : text;
}
