/*
 * Posts event packages to the publisher's simulated server over the phone's own network and checks
 * the status, the answer and what the phone's list of calls keeps. Send signs the body, sends it
 * from another thread and runs the game until the exchange is over. The server's behaviour is set
 * beforehand through the device's settings, and "TakeEvents" entries show which packages arrived.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Phone;

namespace PhoneTests;

public sealed class PublisherServerTests : IDisposable
{
    private const string Domain = "events.pellar.invalid";
    private const string Key = "00000000-0000-4000-8000-00000000000c";
    private const string HmacKey = "00000000-0000-4000-8000-00000000000d";
    /// <summary>
    /// Both receipts hold the word "secret", so one search shows whether either was written down;
    /// the "é" takes two bytes in UTF-8 and shows whether the text survives signing, sending and
    /// recording.
    /// </summary>
    private const string Package =
        """{"global_parameters":{},"events":{"buy":[{"receipt":"secret","signed_receipt":"secret","price":"é"}]}}""";

    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(ServerOutcome.Success, 200, """{"content":[{"type":"user_property","name":"segment","value":"b"}]}""")]
    [InlineData(ServerOutcome.Empty, 200, "")]
    [InlineData(ServerOutcome.NoJson, 200, "<html>")]
    [InlineData(ServerOutcome.Redirect, 302, "")]
    [InlineData(ServerOutcome.BadRequest, 400, "")]
    [InlineData(ServerOutcome.Unavailable, 503, "")]
    public void A_signed_package_gets_the_answer_of_the_settings_and_is_written_down_without_secrets(
        ServerOutcome outcome, int status, string answer)
    {
        var settings = Device.Current.Settings.Publisher;
        settings.Events.Outcome = outcome;
        // Set for each row, but only the answer of the Success row carries it.
        settings.UserProperties["segment"] = "b";
        Assert.Equal((status, answer), Send($"{Key}.{Domain}", Key, HmacKey, Package));
        // One entry is expected in each row, so a package is written down even if the server is
        // set to answer 302, 400 or 503.
        var heard = Assert.Single(Device.Current.Calls.Named("TakeEvents")).ToString();
        Assert.Contains("staging", heard);
        Assert.Contains("é", heard);
        Assert.DoesNotContain("secret", heard);
        Assert.DoesNotContain(Key, heard);
    }

    /// <summary>
    /// Each row breaks one thing: the key in the host, the key in the header, the signing key, the
    /// kind of JSON and its completeness. Send signs whatever body it gets, so the last two have a
    /// valid checksum and are refused for their content.
    /// </summary>
    [Theory]
    [InlineData($"other.{Domain}", Key, HmacKey, Package)]
    [InlineData($"{Key}.{Domain}", "other", HmacKey, Package)]
    [InlineData($"{Key}.{Domain}", Key, "other", Package)]
    [InlineData($"{Key}.{Domain}", Key, HmacKey, "[]")]
    [InlineData($"{Key}.{Domain}", Key, HmacKey, "{\"events\":")]
    public void A_package_that_is_not_in_order_is_refused(string host, string key, string signedWith, string body) =>
        Assert.Equal(400, Send(host, key, signedWith, body).Status);

    [Fact]
    public void The_phone_reaches_no_other_host_and_none_while_it_is_offline_or_the_connection_breaks()
    {
        Assert.Equal(200, Send("metrics.pellar.invalid", Key, HmacKey, "{}").Status);
        // This host ends with the same letters as the domain but has no dot before them, so
        // comparing only the end of the name would wrongly let it in.
        Assert.Throws<HttpRequestException>(() => Send($"not{Domain}", Key, HmacKey, Package));
        Device.Current.Settings.Publisher.Events.Outcome = ServerOutcome.NoConnection;
        Assert.Throws<HttpRequestException>(() => Send($"{Key}.{Domain}", Key, HmacKey, Package));
        Device.Current.Settings.Network.IsOnline = false;
        // The host that answered 200 above fails now, so it is the missing network that counts.
        Assert.Throws<HttpRequestException>(() => Send("metrics.pellar.invalid", Key, HmacKey, "{}"));
        Assert.Empty(Device.Current.Calls.Named("TakeEvents"));
    }

    [Fact]
    public void What_its_sender_has_given_up_never_arrives()
    {
        // The answer takes a second, which leaves time to cancel after two frames.
        Device.Current.Settings.Publisher.Events.Seconds = 1;
        using var client = Device.Current.Network.CreateClient();
        using var patience = new CancellationTokenSource();
        var exchange = client.PostAsync($"https://{Key}.{Domain}", new StringContent(Package), patience.Token);
        game.Frame(2);
        patience.Cancel();
        game.RunUntil(() => exchange.IsCompleted);
        // Runs well past that second, so that a package still on its way would have turned up in
        // the list.
        game.Run(2);
        Assert.True(exchange.IsCanceled);
        Assert.Empty(Device.Current.Calls.Named("TakeEvents"));
    }

    private (int Status, string Answer) Send(string host, string key, string signedWith, string body)
    {
        using var client = Device.Current.Network.CreateClient();
        var bytes = Encoding.UTF8.GetBytes(body);
        using var request = new HttpRequestMessage(HttpMethod.Post, $"https://{host}")
        {
            Content = new ByteArrayContent(bytes),
        };
        request.Headers.Add("apikey", key);
        // The checksum is the Base64 form of an HMAC-SHA1 over the very bytes that are sent;
        // encoding the body a second time in another way would break it.
        request.Headers.Add(
            "checksum", Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(signedWith), bytes)));
        // The request runs on another thread because this one has to keep the game's frames going
        // while it waits.
        var exchange = Task.Run(() => client.SendAsync(request));
        game.RunUntil(() => exchange.IsCompleted);
        // GetResult throws the HttpRequestException itself, where Result would wrap it in an
        // AggregateException and Assert.Throws would fail.
        using var response = exchange.GetAwaiter().GetResult();
        return ((int)response.StatusCode, response.Content.ReadAsStringAsync().GetAwaiter().GetResult());
    }
}
