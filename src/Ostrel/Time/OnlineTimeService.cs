using System.Globalization;
using System.Text.Json;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>A web service that tells the time.</summary>
public abstract class OnlineTimeService
{
    /// <summary>A service that says nothing for so long counts as one that cannot be reached.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>The time of the last answer.</summary>
    public DateTime NowUtc { get; protected set; }

    /// <summary>Whether the last request succeeded.</summary>
    public bool IsAvailable { get; private set; }

    /// <summary>Why the last request failed; empty when it did not.</summary>
    public string RetrievingError { get; private set; } = "";

    public bool HadRetrievingError => RetrievingError != "";

    protected abstract string Url { get; }

    /// <summary>Never throws: a failure shows in <see cref="RetrievingError"/>.</summary>
    public async Task DownloadAsync()
    {
        IsAvailable = false;
        try
        {
            using var client = Device.Current.Network.CreateClient();
            using var patience = new CancellationTokenSource(Patience, Game.Current.Clock);
            using var response = await client.GetAsync(Url, patience.Token);
            if (!response.IsSuccessStatusCode)
            {
                RetrievingError = response.StatusCode.ToString();
                return;
            }
            ParseResponse(await response.Content.ReadAsStringAsync());
            RetrievingError = "";
            IsAvailable = true;
        }
        catch (Exception exception)
        {
            RetrievingError = exception.ToString();
        }
    }

    /// <summary>Sets <see cref="NowUtc"/>, or throws.</summary>
    protected abstract void ParseResponse(string response);
}

public sealed class UtcTimeWebService : OnlineTimeService
{
    protected override string Url => Device.Current.Settings.Network.TimeServer + "/api/timezone/Etc/UTC";

    protected override void ParseResponse(string response)
    {
        using var answer = JsonDocument.Parse(response);
        var date = answer.RootElement.GetProperty("datetime").GetString()!;
        NowUtc = DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).UtcDateTime;
    }
}
