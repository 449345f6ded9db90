using Engine;
using Phone;

namespace Ostrel;

/// <summary>The back end's analytics. What they are told stands in the phone's call log.</summary>
public sealed class FirebaseAnalytics
{
    private static readonly AppValue<FirebaseAnalytics> Running = new(() => new FirebaseAnalytics());

    public static FirebaseAnalytics Instance => Running.Value;

    public async Task SetUserPropertyAsync(string name, string value)
    {
        await FirebaseCore.Instance.WhenReady;
        Device.Current.Calls.Add(nameof(FirebaseAnalytics), "SetUserProperty", name, value);
    }
}
