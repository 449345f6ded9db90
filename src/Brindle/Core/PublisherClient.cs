using System.Net.Http.Headers;
using Phone;

namespace Pellar;

/// <summary>Posts texts to the publisher's servers.</summary>
internal sealed class PublisherClient
{
    private const int LongestAnswer = 1 << 16;

    /// <summary>By the computer's clock: no server waits for the next frame.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Lazy<HttpClient> client;

    /// <summary>The first request makes the client, on its own thread: that takes a while.</summary>
    public PublisherClient()
    {
        var network = Device.Current.Network;
        client = new Lazy<HttpClient>(() =>
        {
            var client = network.CreateClient();
            client.Timeout = Timeout.InfiniteTimeSpan;
            return client;
        });
    }

    /// <summary>Throws when the server does not answer in time. An answer that breaks off or does not end is empty: the
    /// server has taken the text by then.</summary>
    public async Task<(int Status, string Answer)> Post(
        string address, byte[] text, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new ByteArrayContent(text) };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("text/plain", "utf-8");
        foreach (var (name, value) in headers)
        {
            request.Headers.Add(name, value);
        }
        using var patience = new CancellationTokenSource(Patience);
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
