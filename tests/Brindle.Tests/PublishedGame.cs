using System.Text.Json.Nodes;
using Engine;
using Pellar;
using Pellar.BrindleEvents.Special;
using Phone;

namespace BrindleTests;

/// <summary>A game whose only part is the publisher's library.</summary>
internal sealed class PublishedGame : TestGame
{
    public static readonly EnvironmentProperties Keys =
        new("00000000-0000-4000-8000-00000000000c", "00000000-0000-4000-8000-00000000000d");

    public PublishedGame()
        : base(hooks: [new StartHook(StartPhase.CodeLoaded, Prepare)])
    {
    }

    public string SavedEvents => File.ReadAllText(PathOf("Brindle.data"));

    /// <summary>What the publisher has taken since the app's start, package by package: names and values.</summary>
    public static string[][] Packages => Device.Current.Calls.Named("TakeEvents")
        .Select(call => JsonNode.Parse((string)call.Arguments[1]!)!["events"]!.AsObject())
        .Select(events => events
            .SelectMany(group => group.Value!.AsArray(), (group, sent) => Describe(group.Key, sent!)).ToArray())
        .ToArray();

    /// <summary>All events of the packages.</summary>
    public static string[] Taken => Packages.SelectMany(package => package).ToArray();

    public string PathOf(string file) => Path.Combine(DataFolder, file);

    /// <summary>Starts the service for a user, without sessions.</summary>
    public PublishedGame StartService(string user = "U")
    {
        Brindle.Instance.Setup(Keys);
        Brindle.Instance.SessionId = "S";
        Brindle.Instance.UserId = user;
        Brindle.Instance.Start();
        return this;
    }

    /// <summary>Starts sessions, as the app does.</summary>
    public PublishedGame StartSessions()
    {
        BrindleBusinessLayer.Instance.Setup(Keys, new BrindleBusinessLayerDelegate(), "U");
        return this;
    }

    /// <summary>Queues events of this name, numbered from 1.</summary>
    public void Queue(string name, int count = 1)
    {
        for (var i = 1; i <= count; i++)
        {
            Brindle.Instance.Queue(name, $$"""{"n":{{i}}}""");
        }
    }

    /// <summary>Runs to the moment at which the next package leaves, and waits until it is on its way: frames take next
    /// to no time here, other threads do.</summary>
    public void SendNext()
    {
        const double secondsBetweenPackages = 5.1;
        var sent = Count();
        Run(secondsBetweenPackages);
        Assert.True(SpinWait.SpinUntil(() => Count() > sent, PatienceWithThreads));

        static int Count() => Device.Current.Calls.Named("POST").Count(
            call => ((string)call.Arguments[0]!).Contains(".events."));
    }

    private static string Describe(string name, JsonNode sent)
    {
        var values = sent.AsObject();
        values.Remove("timestamp");
        values.Remove("event_age");
        return $"{name} {string.Join(' ', values.Select(value => value.Value))}".TrimEnd();
    }

    private static void Prepare() => BrindleApp.Current = new BrindleApp
    {
        BundleId = "com.example.game",
        DeviceLanguage = "en",
        AnalyticsDomain = "events.pellar.invalid",
        MetricsHost = "metrics.pellar.invalid",
    };
}
