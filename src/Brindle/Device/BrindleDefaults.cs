/*
 * Gathers facts about app and device from BrindleApp, the engine and the phone's settings, read
 * anew at each access. The advertising id and the tracking state come from a Java class on
 * Android: DeviceId and AdvertisingTrackingEnabled check HasAutofill, then ask through AskAutofill
 * on a pool thread. Results and failures are counted by BrindleDatadogReporter. That reporter
 * reads Platform and BundleId from here while it is being made, so these two must not use it.
 */
using System.Globalization;
using Engine;
using Phone;

namespace Pellar;

/// <summary>What records tell of the device unless they are told otherwise.</summary>
public static class BrindleDefaults
{
    private const string AutofillClass = "com.pellar.engine.brindle.Autofill";
    private const string NoAdvertisingId = "This platform does not support the request for an advertising identifier";

    /// <summary>Earlier engines ask for the advertising id themselves.</summary>
    private const int LastYearWithoutAutofill = 2018;

    public static string BundleId => BrindleApp.Current.BundleId;

    public static string ClientGameVersion => Game.Current.App.Version;

    /// <summary>The version of this library.</summary>
    public static string ClientModuleVersion => $"{typeof(BrindleDefaults).Assembly.GetName().Version}-engine";

    public static string DeviceArchitecture => Settings.Processor;

    public static double DeviceDisplayHeight => Game.Current.Display.Height;

    public static double DeviceDisplayWidth => Game.Current.Display.Width;

    public static string DeviceLanguage => BrindleApp.Current.DeviceLanguage;

    public static string DeviceName => Settings.Model;

    public static int DeviceNrCores => Settings.ProcessorCores;

    /// <summary>In megabytes.</summary>
    public static long DeviceRam => Settings.MemoryMegabytes;

    public static string OsVersion => Settings.OsVersion;

    /// <summary>
    /// Phone.Platform is written out below because Platform alone means this property.
    /// </summary>
    public static string Platform => Settings.Platform switch
    {
        Phone.Platform.Android => "android",
        Phone.Platform.Ios => "ios",
        _ => "?",
    };

    /// <summary>Such as "GMT-03:30".</summary>
    public static string Timezone
    {
        get
        {
            var offset = Game.Current.Clock.GetLocalNow().Offset;
            // The custom format drops the sign, so it is put in front: an offset of minus three
            // and a half hours gives '-' and "03:30", and zero gives "GMT+00:00". The offset is
            // that of this moment, daylight saving included.
            return $"GMT{(offset < TimeSpan.Zero ? '-' : '+')}{offset:hh\\:mm}";
        }
    }

    /// <summary>By what the publisher of several apps knows the device; only iOS has such an id.</summary>
    public static string VendorId =>
        Settings.Platform == Phone.Platform.Ios ? Phone.Device.Current.Identity.DeviceId : BundleId;

    private static PhoneSettings Settings => Phone.Device.Current.Settings;

    private static BrindleLogger Logger => BrindleLogger.Instance;

    /// <summary>
    /// True on Android unless the engine's version starts with a year up to 2018: "2018.4" gives
    /// false, "2019.1" true. The list pattern asks for at least four characters, without which
    /// AsSpan would throw. A version that is shorter or does not start with four digits counts as
    /// having the class.
    /// </summary>
    private static bool HasAutofill => Settings.Platform == Phone.Platform.Android
        && !(Settings.EngineVersion is [_, _, _, _, ..] version
            && int.TryParse(version.AsSpan(0, 4), NumberStyles.None, CultureInfo.InvariantCulture, out var year)
            && year <= LastYearWithoutAutofill);

    /// <summary>The id by which advertisers know the device; empty when the phone does not tell it, a warning's text
    /// when the platform has none.</summary>
    public static async Task<string> DeviceId()
    {
        if (!HasAutofill)
        {
            Logger.Warning(NoAdvertisingId);
            return NoAdvertisingId;
        }
        // The tracking state is asked for as well, because the metric below depends on it.
        var (trackingState, id) = await AskAutofill(wantsId: true);
        ReportDeviceId(id, trackingState);
        return id;
    }

    /// <summary>Whether the player lets advertisers track him.</summary>
    public static async Task<bool> AdvertisingTrackingEnabled()
    {
        if (!HasAutofill)
        {
            Logger.Warning(NoAdvertisingId);
            return false;
        }
        // Leaves out the call for the id, which is not needed here.
        var (trackingState, _) = await AskAutofill(wantsId: false);
        return trackingState == "enabled";
    }

    public static bool IsDeviceIdValid(string id) => !string.IsNullOrWhiteSpace(id) && id != Guid.Empty.ToString();

    /// <summary>Never throws: what the phone does not tell is empty.</summary>
    private static Task<(string TrackingState, string Id)> AskAutofill(bool wantsId) => Task.Run(() =>
    {
        // Declared before the try so that a failure keeps what was read until then: if only the
        // second call throws, the tracking state is still returned.
        var (trackingState, id) = ("", "");
        // Attaching concerns the current thread, so everything up to Detach has to stay on it,
        // with no await in between. Detach stands in the finally because the thread goes back to
        // the pool.
        JavaThread.Attach();
        try
        {
            using var autofill = new JavaClass(AutofillClass);
            trackingState = Ask(autofill, "isAdTrackingEnabled", "adTrackingState");
            id = wantsId ? Ask(autofill, "getAdvertisingId", "advertisingId") : "";
        }
        catch (Exception exception)
        {
            Logger.Warning("Exception caught when trying to obtain Google Advertising Id:" + exception.Message);
            // The tag carries only the type's name; the message goes to the log.
            TryReportException(exception.GetType().Name);
        }
        finally
        {
            JavaThread.Detach();
        }
        return (trackingState, id);
    });

    private static string Ask(JavaClass autofill, string method, string member)
    {
        // The Java method answers with a JSON object. Null or broken text gives no object and thus
        // an empty result. An "exception" member is counted but does not stop the wanted member
        // from being read.
        var answer = Json.ReadObject(autofill.CallStatic<string>(method));
        TryReportException(answer?.GetValueOrDefault("exception") as string);
        return answer?.GetValueOrDefault(member) as string ?? "";
    }

    private static void ReportDeviceId(string id, string trackingState)
    {
        // The guard matters: "enabled" with an empty or all-zero id does not match the first arm
        // and ends as "unknown", as does the empty state left by a failed call.
        var result = trackingState switch
        {
            "enabled" when IsDeviceIdValid(id) => "success",
            "disabled" => "limited",
            "exception" => "error",
            _ => "unknown",
        };
        // At a rate of 10, about one call in ten is sent, and it counts as 1 * 100 / 10 = 10.
        BrindleDatadogReporter.Instance.SendCounterMetric("deviceid", 10, [new MetricTag("result", result)]);
    }

    private static void TryReportException(string? exception)
    {
        // Null and empty mean that nothing went wrong, so Ask can pass on whatever it finds.
        if (!string.IsNullOrEmpty(exception))
        {
            BrindleDatadogReporter.Instance.SendCounterMetric("exception", 10, [new MetricTag("DeviceId", exception)]);
        }
    }
}
