/*
 * Takes packages that the queue already holds as under way, posts them as signed JSON and settles
 * their fate by the outcome. Send starts a background task around Transmit, which has the package
 * build its body, posts it, and then either puts the package back into the queue or has the queue
 * forget it. A successful answer is read into a ServerResponse, which goes to the hub through the
 * engine's dispatcher before Send passes the result to its callback.
 */
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Pellar;

/// <summary>Brings packages to the publisher and sorts out its answers, on threads of its own. What nobody could take
/// goes back into the queue.</summary>
internal sealed class EventTransmitter(EventQueue events, BrindleLogger logger)
{
    private readonly GameClock clock = Game.Current.Clock;
    private readonly PublisherClient client = new();

    /// <summary>Kept, because a package may still be on its way when the game ends.</summary>
    private readonly BrindleDatadogReporter metrics = BrindleDatadogReporter.Instance;

    /// <param name="package">It is under way already.</param>
    /// <param name="userId">For events from a time when the user was not known.</param>
    /// <param name="callback">Hears on the main thread what has become of them.</param>
    public void Send(EventPackage package, string userId, Action<TransmitResponse>? callback = null) =>
        Task.Run(async () =>
        {
            try
            {
                var response = await Transmit(package, userId);
                if (callback is not null)
                {
                    EngineThreadDispatcher.Invoke(() => callback(response), runAtOnceIfOnMainThread: true);
                }
            }
            catch (Exception exception)
            {
                // Nobody awaits the task, so an exception that left it would go unnoticed; the log
                // is where it shows.
                logger.Error($"Error transmitting: {exception}");
            }
        });

    /// <summary>
    /// Once the post has ended, an exception or a 5xx status puts the package back, and any other
    /// status forgets it. Doing neither would leave its events under way, where Save still writes
    /// them down but Take never finds them.
    /// </summary>
    private async Task<TransmitResponse> Transmit(EventPackage package, string userId)
    {
        logger.Info("Transmitting events");
        (var body, userId) = package.Build(clock.GetUtcNow().Ticks, userId);
        // Build returns the user whom the body names: one in the events' global parameters wins
        // over the argument. The metric and the response go by that one.
        metrics.CountMissing(userId, "user_id");
        logger.Info("Event package is " + body);
        int status;
        string answer;
        try
        {
            (status, answer) = await Post(package.Keys, body);
        }
        catch (Exception exception)
        {
            events.PutBack(package);
            logger.Warning("Exception caught during event transmission, going to requeue events from request body: "
                + $"{body}. For more information check exception: {exception.Message}");
            return new(TransmitResponseError.FailedToTransmit);
        }
        // Counts each status that came back, whatever it was; a post that threw has none and is
        // not counted.
        metrics.SendCounterMetric("evt_http_req_status", 1, [new MetricTag("status_code", $"{status}")]);
        // Whole-number division leaves the class of the status: 503 / 100 is 5, 404 / 100 is 4.
        if (status / 100 == 5)
        {
            events.PutBack(package);
            logger.Warning("Unable to reach Brindle server, going to requeue events from request body: " + body);
            return new(TransmitResponseError.FailedToTransmit);
        }

        // Comes before the answer is read, so a 2xx with an unreadable answer does not send the
        // same events twice.
        events.Forget(package);
        switch (status / 100)
        {
            case 2:
                logger.Info("Server response received with success: " + answer);
                return ReadResponse(answer, package, userId) is { } response
                    ? new(TransmitResponseError.None, response)
                    : new(TransmitResponseError.FailedToParseResponseFromServer);
            case 4:
                logger.Error($"Http request was rejected by the server, resulting in the error status code:{status}, "
                    + $"going to skip response processing, and discard the events. Request body: with body {body}"
                    + (answer == "" ? "" : $" Request rejection response from server: {answer}."));
                return new(TransmitResponseError.InvalidRequest);
            // A 302, for example, ends here. The package is forgotten by now, so this
            // FailedToTransmit, unlike those above, brings no new try.
            default:
                logger.Error($"Http request response with unexpected status code:{status}, going to skip response "
                    + "processing for server contents.");
                return new(TransmitResponseError.FailedToTransmit);
        }
    }

    private Task<(int Status, string Answer)> Post(EnvironmentProperties keys, string body)
    {
        var bytes = Encoding.UTF8.GetBytes(body);
        // Signs the very bytes that are posted; encoding or changing the body again after this
        // would break the match between the two.
        var checksum = HMACSHA1.HashData(Encoding.UTF8.GetBytes(keys.HmacKey), bytes);
        return client.Post(
            keys.Address, bytes,
            ("Accept", "application/json"), ("apikey", keys.ApiKey), ("checksum", Convert.ToBase64String(checksum)));
    }

    /// <summary>Tells all listeners of the answer; none when it cannot be read.</summary>
    private ServerResponse? ReadResponse(string answer, EventPackage package, string userId)
    {
        // Covers an answer without an object, without the member, or with something other than a
        // list there. An empty list passes and gives a response without contents.
        if (Json.ReadObject(answer)?.GetValueOrDefault("content") is not List<object?> contents)
        {
            logger.Warning(
                "Caught the following exception during ProcessServerResponse: the answer has no list of contents");
            return null;
        }
        // Entries that yield null drop out here, so one bad entry does not cost the others.
        var properties = contents.Select(Read).OfType<UserProperty>().ToArray();
        // A set, so names count once: three events of two types give two names, and Publish logs
        // two.
        var response = new ServerResponse(userId, properties, package.Events.Select(sent => sent.Type).ToHashSet());
        EngineThreadDispatcher.Invoke(() => Publish(response), runAtOnceIfOnMainThread: true);
        return response;

        UserProperty? Read(object? content)
        {
            if (content is OrderedDictionary<string, object?> values)
            {
                return ServerContentFactory.FromDictionary(values, logger);
            }
            logger.Error("Invalid content format " + Json.Serialize(content));
            return null;
        }
    }

    private void Publish(ServerResponse response)
    {
        EventDispatcher.GlobalInstance.Publish(ServerResponse.EventDispatcherEventName, response);
        logger.Info($"Dispatched brindle response for {response.OriginClientEvents.Count} client events with "
            + $"{response.Contents.Count} server contents");
    }
}
