/*
 * Joins one Java advertisement to C# events: calls go out through NativeAd, and the plug-in
 * answers by invoking the on... methods, which log and then raise the matching event. Create must
 * come first, since it obtains the Java object from the subclass's CreateNativeAd; without it the
 * outgoing calls fall through the null checks. Destroy ends the exchange by dropping the
 * subscribers.
 */
using Phone;

namespace Ostrel;

/// <summary>Drives one advertisement of the plug-in, which calls back by the names of the methods below.</summary>
/// <param name="interfaceName">The Java interface that the plug-in expects.</param>
/// <param name="logTag">What the log calls it.</param>
/// <param name="kind">What a warning calls it.</param>
public abstract class KTAdmobClient(string interfaceName, string logTag, string kind)
    : JavaProxy(interfaceName), IKTAdClient
{
    protected const string AdCallback = "com.hollin.android.admobmediation.IKTAdCallback";

    public event Action? OnAdLoaded;
    public event Action<string>? OnAdFailedToLoad;
    public event Action<long, string>? OnPaidEvent;
    public event Action? OnAdClosed;
    public event Action? OnAdOpening;
    public event Action? OnAdClicked;
    public event Action? OnAdImpressionRecorded;

    protected JavaObject? NativeAd { get; private set; }

    public void Create(string adUnitId)
    {
        // An empty id only leaves a warning and NativeAd as it was, so callers need no check of
        // their own before Load or Show.
        if (string.IsNullOrEmpty(adUnitId))
        {
            Debug.LogWarning($"Could not create {kind}: null adUnitId");
            return;
        }
        NativeAd = CreateNativeAd(adUnitId);
    }

    public void Load() => NativeAd?.Call("Load");

    public virtual void Show() => NativeAd?.Call("Show");

    public virtual void Destroy()
    {
        // Subscribers go before the Java call, so a callback that arrives during or after it is
        // still logged but reaches nobody. A subclass with an event of its own has to clear that
        // itself.
        OnAdLoaded = OnAdClosed = OnAdOpening = OnAdClicked = OnAdImpressionRecorded = null;
        OnAdFailedToLoad = null;
        OnPaidEvent = null;
        NativeAd?.Call("Destroy");
    }

    public string GetMediationAdapterClassName()
    {
        // The lambda hands its result over through this local; if it assigns nothing, or the
        // plug-in answers null, the caller gets an empty string.
        string? adapter = null;
        Services.Tell(() => adapter = NativeAd?.Call<string?>("GetMediationAdapterClassName"));
        return adapter ?? "";
    }

    public void onAdLoaded()
    {
        Log("onLoaded Callback");
        OnAdLoaded?.Invoke();
    }

    public void onAdFailedToLoad(string reason)
    {
        Log($"onFailed Callback: {reason}");
        OnAdFailedToLoad?.Invoke(reason);
    }

    public void onAdOpened()
    {
        Log("onAdOpened Callback");
        OnAdOpening?.Invoke();
    }

    public void onAdClosed()
    {
        Log("onAdClosed Callback");
        OnAdClosed?.Invoke();
    }

    /// <summary>
    /// The precision goes to the log only. The amount is passed on unscaled: 1500000 with "USD"
    /// means 1.5 dollars.
    /// </summary>
    public void onPaidEvent(int precision, long valueInMicros, string currencyCode)
    {
        Log($"onPaid Callback. Precision: {precision}, valueInMicro: {valueInMicros}, currencyCode: {currencyCode}");
        OnPaidEvent?.Invoke(valueInMicros, currencyCode);
    }

    public void onAdClicked()
    {
        Log("onClicked Callback.");
        OnAdClicked?.Invoke();
    }

    public void onAdImpressionRecorded()
    {
        Log("onImpressionRecorded Callback.");
        OnAdImpressionRecorded?.Invoke();
    }

    protected abstract JavaObject CreateNativeAd(string adUnitId);

    protected void Log(string message) => Debug.Log($"{logTag}: {message}");
}
