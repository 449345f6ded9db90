using System.Text;
using System.Text.Json;
using Engine;

namespace Pellar;

/// <summary>
/// All events that the publisher has not taken yet, those under way included. They stay in memory as long as the app
/// runs, in the background too; the file is for the next launch. While the publisher is out of reach, the oldest make
/// room for new ones. Any thread may use it.
/// </summary>
internal sealed class EventQueue(string path, BrindleLogger logger)
{
    /// <summary>More would hold up the frame that writes them down.</summary>
    private const int Most = 2000;

    private readonly Lock gate = new();
    private readonly List<BrindleEvent> waiting = [];
    private readonly List<EventPackage> underWay = [];

    /// <summary>How many have made room since the log told of them.</summary>
    private int dropped;

    public void Add(BrindleEvent added)
    {
        lock (gate)
        {
            waiting.Add(added);
            MakeRoom();
        }
    }

    /// <summary>Sends an event past the queue.</summary>
    public EventPackage TakePast(BrindleEvent sent)
    {
        lock (gate)
        {
            return SetOff([sent]);
        }
    }

    /// <summary>Takes the oldest events, as far as they may travel together; none when nothing waits.</summary>
    public EventPackage? Take(int most)
    {
        lock (gate)
        {
            if (waiting is not [var first, ..])
            {
                return null;
            }
            var package = SetOff(waiting.Take(most).TakeWhile(
                next => next.GlobalParametersJson == first.GlobalParametersJson && next.Keys == first.Keys));
            waiting.RemoveRange(0, package.Events.Count);
            return package;
        }
    }

    /// <summary>The publisher has taken or refused the package.</summary>
    public void Forget(EventPackage package)
    {
        lock (gate)
        {
            underWay.Remove(package);
        }
    }

    /// <summary>The server could not take the package: it is the next one to leave.</summary>
    public void PutBack(EventPackage package)
    {
        lock (gate)
        {
            underWay.Remove(package);
            waiting.InsertRange(0, package.Events);
            MakeRoom();
        }
    }

    /// <summary>Writes everything down for the next launch.</summary>
    public void Save()
    {
        logger.Info("Serializing events to " + path);
        BrindleEvent[] events;
        int lost;
        lock (gate)
        {
            events = [.. underWay.SelectMany(package => package.Events), .. waiting];
            (lost, dropped) = (dropped, 0);
        }
        if (lost > 0)
        {
            logger.Warning($"{lost} events are lost: only the newest {Most} wait for the publisher");
        }
        try
        {
            var text = Json.Serialize(Array.ConvertAll(events, kept => kept.ToDictionary()));
            SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
            logger.Info($"{events.Length} events serialized");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            logger.Error("Wasn't able to serialize the events: " + exception.Message);
        }
    }

    /// <summary>Reads what an earlier launch has left. The file stays until events are saved again: a player who kills
    /// the app loses none.</summary>
    /// <param name="keys">For events that name none.</param>
    /// <param name="isFirstRun">There cannot be a file yet.</param>
    public void Load(EnvironmentProperties keys, bool isFirstRun)
    {
        logger.Info("Deserializing events from " + path);
        if (!Path.Exists(path))
        {
            if (!isFirstRun)
            {
                logger.Warning("Failed to deserialize: File not found at " + path);
            }
            return;
        }
        try
        {
            var entries = Json.Deserialize(SafeFile.ReadAllText(path)) as List<object?>
                ?? throw new JsonException("There is no list of events");
            var events = entries.Select(entry => Read(entry, keys)).OfType<BrindleEvent>().ToArray();
            lock (gate)
            {
                waiting.AddRange(events);
                MakeRoom();
            }
            logger.Info($"{events.Length} events deserialized");
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            logger.Error($"Error deserializing events: {exception.Message}. They are set aside as "
                + SafeFile.SetAside(path));
        }
    }

    private BrindleEvent? Read(object? entry, EnvironmentProperties keys)
    {
        try
        {
            return BrindleEvent.FromDictionary(entry, keys);
        }
        catch (JsonException exception)
        {
            logger.Error($"Failed to parse event, event dictionary may be corrupted: {exception.Message}");
            return null;
        }
    }

    private void MakeRoom()
    {
        var tooMany = Math.Max(0, waiting.Count - Most);
        waiting.RemoveRange(0, tooMany);
        dropped += tooMany;
    }

    private EventPackage SetOff(IEnumerable<BrindleEvent> events)
    {
        var package = new EventPackage(events);
        underWay.Add(package);
        return package;
    }
}
