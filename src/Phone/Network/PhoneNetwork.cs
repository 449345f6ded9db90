namespace Phone;

/// <summary>The phone's way to the network. It reaches this machine and the hosts for which a service of the phone
/// answers, and nothing at all while the settings say that the phone is offline.</summary>
public sealed class PhoneNetwork(Device phone)
{
    private readonly List<(string Domain, Service Answer)> services = [];

    /// <param name="request">What was asked.</param>
    /// <param name="cancellation">The caller has given up: the request never arrives.</param>
    internal delegate Task<HttpResponseMessage> Service(HttpRequestMessage request, CancellationToken cancellation);

    /// <summary>What answers the requests to this machine. Tests put an answer of their own here.</summary>
    public Func<HttpMessageHandler> OpenConnection { get; set; } =
        () => new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false };

    public HttpClient CreateClient() => new(new Gate(OpenConnection(), this, phone));

    /// <summary>Lets a service of the phone answer for a host, and for all hosts below it. Call it when the phone is
    /// turned on.</summary>
    internal void AnswerFor(string domain, Service answer) => services.Add((domain, answer));

    private sealed class Gate(HttpMessageHandler connection, PhoneNetwork network, Device phone)
        : DelegatingHandler(connection)
    {
        /// <summary>A request is noted once it is on its way: a test that has seen the note may change what the service
        /// answers next.</summary>
        protected override Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancellation)
        {
            var answer = Ask(request, cancellation);
            phone.Calls.Add("Network", request.Method.Method, request.RequestUri!.ToString());
            return answer;
        }

        private Task<HttpResponseMessage> Ask(HttpRequestMessage request, CancellationToken cancellation)
        {
            var address = request.RequestUri!;
            if (!phone.Settings.Network.IsOnline)
            {
                return Refuse("The phone has no network");
            }
            var (_, answer) = network.services.Find(service => $".{address.Host}".EndsWith($".{service.Domain}"));
            return answer is not null ? answer(request, cancellation).WaitAsync(cancellation)
                : address.IsLoopback ? base.SendAsync(request, cancellation)
                : Refuse($"{address.Host} is not on this machine, and the phone reaches nothing else");
        }

        private static Task<HttpResponseMessage> Refuse(string reason) =>
            Task.FromException<HttpResponseMessage>(new HttpRequestException(reason));
    }
}
