/*
 * Reads the current UTC time from the "datetime" field of a JSON answer.
 */
using System.Globalization;
using System.Text.Json;
using Phone;

namespace Ostrel;

public sealed class UtcTimeWebService : OnlineTimeService
{
    protected override string Url => Device.Current.Settings.Network.TimeServer + "/api/timezone/Etc/UTC";

    protected override void ParseResponse(string response)
    {
        using var answer = JsonDocument.Parse(response);
        var date = answer.RootElement.GetProperty("datetime").GetString()!;
        // An offset in the text is converted, so 12:00+02:00 becomes 10:00; without one, the time
        // counts as UTC.
        NowUtc = DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).UtcDateTime;
    }
}
