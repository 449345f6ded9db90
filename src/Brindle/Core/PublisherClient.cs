/*
 * Sends bytes by HTTP POST and returns the status code with the text of the answer; an error
 * status is returned, not thrown. Post hands over to Send, and if the app wants to hear of
 * requests, it puts a start and an end event with the same id around that. Send sets one time
 * limit for the request and the reading of its answer together. The HttpClient is made at the
 * first request and kept for later ones.
 */
using System.Net.Http.Headers;
using Phone;

namespace Pellar;

/// <summary>Posts texts to the publisher's servers.</summary>
internal sealed class PublisherClient
{
    /// <summary>
    /// In bytes, so 65536; a longer answer makes the buffering fail, and Read then returns an empty
    /// text.
    /// </summary>
    private const int LongestAnswer = 1 << 16;

    /// <summary>By the computer's clock: no server waits for the next frame.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Shared by all clients, so that an id stays unique among them while the app runs.
    /// </summary>
    private static long lastRequest;

    private readonly Lazy<HttpClient> client;
    /// <summary>
    /// Read once: a later change of BrindleApp.Current does not reach this object.
    /// </summary>
    private readonly bool tellsOfRequests = BrindleApp.Current.ShouldPublishHttpRequestInfo;
    private readonly EventDispatcher hub = EventDispatcher.GlobalInstance;
    private readonly BrindleLogger logger = BrindleLogger.Instance;

    /// <summary>The first request makes the client, on its own thread: that takes a while.</summary>
    public PublisherClient()
    {
        var network = Device.Current.Network;
        client = new Lazy<HttpClient>(() =>
        {
            var client = network.CreateClient();
            // Send limits each request by its own token, so the client must not add a limit.
            client.Timeout = Timeout.InfiniteTimeSpan;
            return client;
        });
    }

    /// <summary>Throws when the server does not answer in time. An answer that breaks off or does not end is empty: the
    /// server has taken the text by then.</summary>
    public async Task<(int Status, string Answer)> Post(
        string address, byte[] text, params (string Name, string Value)[] headers)
    {
        if (!tellsOfRequests)
        {
            return await Send(address, text, headers);
        }
        var id = $"{Interlocked.Increment(ref lastRequest)}";
        Tell("NetworkRequestStart", id);
        var request = new NetworkRequestInfo(address, HttpMethod.Post.Method);
        try
        {
            var (status, answer) = await Send(address, text, headers);
            request = request with { Answer = answer };
            return (status, answer);
        }
        catch (Exception exception)
        {
            request = request with { Exception = exception };
            throw;
        }
        finally
        {
            // Runs after success and failure alike; the request holds the answer or the exception
            // by then.
            Tell("NetworkRequestEnd", id, request);
        }
    }

    private void Tell(string eventName, params object[] arguments)
    {
        logger.Info($"{eventName} {string.Join(' ', arguments)}");
        hub.Publish(eventName, arguments);
    }

    private async Task<(int Status, string Answer)> Send(
        string address, byte[] text, (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new ByteArrayContent(text) };
        // The header promises UTF-8, so callers have to encode their text that way.
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("text/plain", "utf-8");
        foreach (var (name, value) in headers)
        {
            request.Headers.Add(name, value);
        }
        using var patience = new CancellationTokenSource(Patience);
        // Returns as soon as the headers are there. Failures up to that point throw from here,
        // while those in the body are left to Read; if this waited for the body, a broken answer
        // would look like a failed request.
        using var response = await client.Value.SendAsync(
            request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
        return ((int)response.StatusCode, await Read(response.Content, patience.Token));
    }

    private static async Task<string> Read(HttpContent answer, CancellationToken cancellation)
    {
        try
        {
            await answer.LoadIntoBufferAsync(LongestAnswer, cancellation);
            return await answer.ReadAsStringAsync(cancellation);
        }
        catch (Exception)
        {
            return "";
        }
    }
}
