/*
 * Turns the plugin's callbacks into a pair of actions for each request. A request stores its pair
 * in its own PendingRequest and then calls the plugin with this object as the listener. The plugin
 * answers through the matching success or failure method, which moves to the main thread and runs
 * the stored action there. The other calls go straight to the plugin and involve no callback.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Drives the phone's consent plugin, which answers on a thread of its own.</summary>
internal sealed class UmpConsent() : JavaProxy("com.hollin.android.umpconsent.IUmpConsentCallbacks"), IConsentBridge
{
    /// <summary>
    /// Separate slots keep an info update and a form from taking each other's callbacks when both
    /// are under way.
    /// </summary>
    private readonly PendingRequest infoUpdate = new("UmpConsent.InfoUpdate");
    private readonly PendingRequest showForm = new("UmpConsent.ShowForm");
    private readonly PendingRequest loadAndShow = new("UmpConsent.LoadAndShow");

    /// <summary>
    /// Created on first use and then kept, so that later calls reach the same plugin object.
    /// </summary>
    private JavaObject NativeClass => field ??= new JavaObject("com.hollin.android.umpconsent.UmpConsent");

    public void RequestConsentInfoUpdate(Action? onSuccess, Action<string>? onFailure)
    {
        // The callbacks are stored before the call because the answer comes on another thread and
        // may arrive before Call returns.
        infoUpdate.Begin(onSuccess, onFailure);
        NativeClass.Call("requestConsentInfoUpdate", this);
    }

    public void ShowPrivacyOptionsForm(Action? onSuccess, Action<string>? onFailure)
    {
        showForm.Begin(onSuccess, onFailure);
        NativeClass.Call("showPrivacyOptionsForm", this);
    }

    public void LoadAndShowConsentFormIfRequired(Action? onSuccess, Action<string>? onFailure)
    {
        loadAndShow.Begin(onSuccess, onFailure);
        NativeClass.Call("loadAndShowConsentFormIfRequired", this);
    }

    public bool ArePrivacyOptionsRequired() => NativeClass.Call<bool>("arePrivacyOptionsRequired");

    public bool CanRequestAds() => NativeClass.Call<bool>("canRequestAds");

    public void Reset() => NativeClass.Call("reset");

    public void SetTestDevice(bool isTestDevice) => NativeClass.Call("setTestDevice", isTestDevice);

    public bool IsTestDeviceEnabled() => NativeClass.Call<bool>("isTestDeviceEnabled");

    /// <summary>
    /// The plugin's number is cast by position, so the order of ConsentStatus must match the
    /// plugin's: 0 gives Unknown, 3 gives Obtained. The cast doesn't check the range; a 4 would
    /// become a value without a name.
    /// </summary>
    public ConsentStatus GetConsentStatus() => (ConsentStatus)NativeClass.Call<int>("getConsentStatus");

    /// <summary>
    /// The plugin calls these methods through the interface named in the JavaProxy constructor, so
    /// their lower-case names have to stay as they are.
    /// </summary>
    public void onInfoUpdateSuccess() => infoUpdate.Succeed();

    public void onInfoUpdateFailure(string reason) => infoUpdate.Fail(reason);

    public void onShowFormSuccess() => showForm.Succeed();

    public void onShowFormFailure(string reason) => showForm.Fail(reason);

    public void onLoadAndShowSuccess() => loadAndShow.Succeed();

    public void onLoadAndShowFailure(string reason) => loadAndShow.Fail(reason);

    /// <summary>Who waits for the answer to one kind of request. A new request takes the place of an earlier one, also
    /// of the one whose answer is being dealt with: nobody hears of a request that is made then.</summary>
    private sealed class PendingRequest(string logTag)
    {
        private Action? success;
        private Action<string>? failure;

        public void Begin(Action? onSuccess, Action<string>? onFailure) => (success, failure) = (onSuccess, onFailure);

        public void Succeed() => ThreadManager.Instance.RunOnMainThread(() =>
        {
            Debug.Log(logTag + ": onSuccess");
            Game.Current.Log.Guard(success);
            // Clearing the pair lets go of the caller's objects and keeps a second answer from
            // running the same callback again.
            Begin(null, null);
        });

        public void Fail(string reason) => ThreadManager.Instance.RunOnMainThread(() =>
        {
            Debug.Log(logTag + ": onError: " + reason);
            Game.Current.Log.Guard(failure, reason);
            Begin(null, null);
        });
    }
}

public static class ConsentBridge
{
    private static readonly AppValue<IConsentBridge> Implementation = new(() => new UmpConsent());

    public static IConsentBridge Instance => Implementation.Value;
}
