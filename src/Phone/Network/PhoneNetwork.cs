namespace Phone;

/// <summary>The phone's way to the network. It reaches nothing but this machine, and nothing at all while the settings
/// say that the phone is offline.</summary>
public sealed class PhoneNetwork(Device phone)
{
    /// <summary>What answers the requests. Tests put an answer of their own here.</summary>
    public Func<HttpMessageHandler> OpenConnection { get; set; } =
        () => new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false };

    public HttpClient CreateClient() => new(new Gate(OpenConnection(), phone));

    private sealed class Gate(HttpMessageHandler connection, Device phone) : DelegatingHandler(connection)
    {
        protected override Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancellation)
        {
            var address = request.RequestUri!;
            phone.Calls.Add("Network", request.Method.Method, address.ToString());
            var refusal = !phone.Settings.Network.IsOnline ? "The phone has no network"
                : !address.IsLoopback ? $"{address.Host} is not on this machine, and the phone reaches nothing else"
                : null;
            return refusal is null
                ? base.SendAsync(request, cancellation)
                : Task.FromException<HttpResponseMessage>(new HttpRequestException(refusal));
        }
    }
}
