/*
 * Answers two questions with JSON text, as the AdvertisingId setting says at the time of each
 * call. Both texts have an "exception" field, which is empty unless the outcome is Exception;
 * Throws raises a JavaException instead of returning text.
 */
using System.Text.Json;

namespace Phone;

/// <summary>Tells the publisher's library by which id advertisers know the phone.</summary>
[JavaName("com.pellar.engine.brindle.Autofill")]
internal static class Autofill
{
    private const string Failure = "java.io.IOException: the advertising service does not answer";

    private static AdvertisingIdOutcome Outcome => Device.Current.Settings.Publisher.AdvertisingId;

    /// <summary>
    /// ZeroId takes the default branch: tracking counts as enabled although getAdvertisingId then
    /// gives the empty id.
    /// </summary>
    public static string isAdTrackingEnabled() => Outcome switch
    {
        AdvertisingIdOutcome.Disabled => DescribeTracking("disabled"),
        AdvertisingIdOutcome.Exception => DescribeTracking("exception", Failure),
        AdvertisingIdOutcome.Throws => throw new JavaException("The advertising service is missing"),
        _ => DescribeTracking("enabled"),
    };

    public static string getAdvertisingId() => Outcome switch
    {
        AdvertisingIdOutcome.Disabled or AdvertisingIdOutcome.ZeroId => DescribeId(Guid.Empty.ToString()),
        AdvertisingIdOutcome.Exception => DescribeId("", Failure),
        AdvertisingIdOutcome.Throws => throw new JavaException("The advertising service is missing"),
        _ => DescribeId(Device.Current.Storage.ReadOrCreate<AdvertisingIdentity>("advertising-id").Id),
    };

    /// <summary>
    /// The parameter names become the JSON keys, so renaming one changes the answer, such as
    /// {"adTrackingState":"disabled","exception":""}.
    /// </summary>
    private static string DescribeTracking(string adTrackingState, string exception = "") =>
        JsonSerializer.Serialize(new { adTrackingState, exception });

    private static string DescribeId(string advertisingId, string exception = "") =>
        JsonSerializer.Serialize(new { advertisingId, exception });

    private sealed class AdvertisingIdentity
    {
        /// <summary>
        /// The random value serves a phone that has no stored identity yet.
        /// </summary>
        public string Id { get; init; } = Guid.NewGuid().ToString();
    }
}
