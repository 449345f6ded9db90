/*
 * Registers two services with the phone's network, one for events and one for metrics, which share
 * Answer: it reads the body, then lets the phone's thread build the response after the configured
 * seconds. Event packages are checked for key, checksum and form before the configured outcome
 * applies, while metrics go straight to it. Both are noted through phone.Hear together with the
 * reason for a refusal, if there is one.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;

namespace Phone;

/// <summary>
/// The servers of the game's publisher. One collects the game's events, in packages that are signed with the key of their
/// address; the other counts what happens in the publisher's library. What arrives stands in the <see cref="Journal"/>,
/// without keys and receipts.
/// </summary>
internal sealed class PublisherServer
{
    private const string EventDomain = "events.pellar.invalid";
    private const string MetricsHost = "metrics.pellar.invalid";
    private const string Hidden = "(hidden)";

    private static readonly string[] Receipts = ["receipt", "signed_receipt"];

    private readonly Device phone;
    private readonly AssetStore assets;

    private PublisherServer(Device phone, AssetStore assets) => (this.phone, this.assets) = (phone, assets);

    public static void Open(Device phone, AssetStore assets)
    {
        var server = new PublisherServer(phone, assets);
        // AnswerFor covers the hosts below the domain too, which is needed here because each game
        // sends to a host that begins with its own key.
        phone.Network.AnswerFor(EventDomain, (request, gaveUp) => server.Answer(request, isMetric: false, gaveUp));
        phone.Network.AnswerFor(MetricsHost, (request, gaveUp) => server.Answer(request, isMetric: true, gaveUp));
    }

    private async Task<HttpResponseMessage> Answer(
        HttpRequestMessage request, bool isMetric, CancellationToken gaveUp)
    {
        // Read before the work is handed to the phone's thread, because the function given to it
        // is synchronous and cannot await.
        var body = request.Content is null ? [] : await request.Content.ReadAsByteArrayAsync();
        var settings = phone.Settings.Publisher;
        var terms = isMetric ? settings.Metrics : settings.Events;
        return await phone.Thread.Answer(
            () =>
            {
                // Checked after the delay and before anything is heard, so a request given up in
                // the meantime leaves no entry from TakeMetric or TakeEvents. A broken connection
                // below leaves none either.
                gaveUp.ThrowIfCancellationRequested();
                if (terms.Outcome == ServerOutcome.NoConnection)
                {
                    throw new HttpRequestException("The connection to the publisher broke");
                }
                return isMetric ? TakeMetric(body, terms.Outcome) : TakeEvents(request, body, terms.Outcome);
            },
            terms.Seconds);
    }

    private HttpResponseMessage TakeMetric(byte[] body, ServerOutcome outcome)
    {
        phone.Hear(
            nameof(PublisherServer), nameof(TakeMetric), [Encoding.UTF8.GetString(body)], note: DescribeRefusal(outcome));
        return Respond(outcome, "{}");
    }

    private HttpResponseMessage TakeEvents(HttpRequestMessage request, byte[] body, ServerOutcome outcome)
    {
        // The key must stand both in the host and in the "apikey" header; one alone finds no
        // sender. Uri gives the host in lower case and the comparison is exact, so an ApiKey with
        // capitals would not match.
        var sender = assets.Get<PublisherKeys>().Keys.Find(
            pair => request.RequestUri!.Host == $"{pair.ApiKey}.{EventDomain}" && HeaderOf("apikey") == pair.ApiKey);
        var package = Describe(body);
        // The first fault wins. The sender comes first because the checksum needs its HmacKey; a
        // correctly signed body that is not a package is refused last.
        var fault = sender is null ? "the key is wrong"
            : HeaderOf("checksum") != Sign(body, sender.HmacKey) ? "the checksum is wrong"
            : package is null ? "this is no package"
            : null;
        phone.Hear(
            nameof(PublisherServer), nameof(TakeEvents), [sender?.Name, package],
            note: fault is null ? DescribeRefusal(outcome) : $"refused: {fault}");
        // A fault overrides the configured outcome: a wrong checksum gives status 400 even when
        // the settings ask for success.
        return fault is null
            ? Respond(outcome, DescribeProperties())
            : new HttpResponseMessage(HttpStatusCode.BadRequest) { Content = new StringContent(fault) };

        string? HeaderOf(string name) =>
            request.Headers.TryGetValues(name, out var values) ? string.Join(",", values) : null;
    }

    /// <summary>
    /// Signs the bytes exactly as they arrived. Text that was parsed and printed again could differ
    /// in spacing and would no longer match the sender's checksum.
    /// </summary>
    private static string Sign(byte[] body, string key) =>
        Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(key), body));

    /// <summary>The package as developers may read it; none when it is not one.</summary>
    private static string? Describe(byte[] body)
    {
        try
        {
            // A package is an object whose "events" is an object too. Of the values in it, lists
            // are searched for records and anything else is passed over:
            // {"events":{"a":[{"receipt":"x"}]}} comes out with "(hidden)" in place of "x".
            if (JsonText.Parse(Encoding.UTF8.GetString(body)) is not OrderedDictionary<string, object?> package
                || package.GetValueOrDefault("events") is not OrderedDictionary<string, object?> events)
            {
                return null;
            }
            foreach (var record in events.Values.OfType<List<object?>>().SelectMany(records => records)
                .OfType<OrderedDictionary<string, object?>>())
            {
                // Runs over Receipts and not over the record, so the record may be changed inside
                // the loop.
                foreach (var name in Receipts.Where(record.ContainsKey))
                {
                    record[name] = Hidden;
                }
            }
            return JsonText.PrintCompact(package);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// One user property "a" with the value "b" gives
    /// {"content":[{"type":"user_property","name":"a","value":"b"}]}.
    /// </summary>
    private string DescribeProperties() => JsonSerializer.Serialize(new
    {
        content = phone.Settings.Publisher.UserProperties.Select(
            property => new { type = "user_property", name = property.Key, value = property.Value }),
    });

    /// <summary>
    /// Names the outcomes to which Respond gives a status other than 200, so the two must be
    /// changed together. Empty and NoJson count as accepted and get no note.
    /// </summary>
    private static string? DescribeRefusal(ServerOutcome outcome) =>
        outcome is ServerOutcome.Redirect or ServerOutcome.BadRequest or ServerOutcome.Unavailable
            ? $"refused: {outcome}"
            : null;

    /// <summary>
    /// NoConnection does not get this far, since Answer throws for it; an outcome without a case of
    /// its own is answered as a success.
    /// </summary>
    private static HttpResponseMessage Respond(ServerOutcome outcome, string success) => outcome switch
    {
        ServerOutcome.Redirect => new(HttpStatusCode.Found),
        ServerOutcome.BadRequest => new(HttpStatusCode.BadRequest),
        ServerOutcome.Unavailable => new(HttpStatusCode.ServiceUnavailable),
        ServerOutcome.Empty => new(HttpStatusCode.OK),
        ServerOutcome.NoJson => new(HttpStatusCode.OK) { Content = new StringContent("<html>") },
        _ => new(HttpStatusCode.OK) { Content = new StringContent(success) },
    };
}
