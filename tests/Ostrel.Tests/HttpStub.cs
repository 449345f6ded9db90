using System.Net;

namespace OstrelTests;

/// <summary>Answers the phone's requests at once, in place of a network.</summary>
internal sealed class HttpStub(Func<string, (HttpStatusCode Status, byte[] Body)> answer) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        var (status, body) = answer(request.RequestUri!.AbsolutePath);
        return Task.FromResult(new HttpResponseMessage(status) { Content = new ByteArrayContent(body) });
    }
}
