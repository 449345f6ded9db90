/*
 * Connects the attribution service with the game. InitializeSdk registers this object as the
 * listener and starts the service, at once or when the terms are accepted; the answers come in
 * through the listener methods. Conversion data is parsed where it arrives, moved to the main
 * thread, reported to the analytics on a first launch, and then emitted through EventManager. The
 * initializer at the end creates the component from the app's configuration.
 */
using System.Text.Json;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Starts the attribution service once the player has accepted the terms, and passes on what it finds
/// out.</summary>
public sealed class AppsFlyerManager : SingletonComponent<AppsFlyerManager>, IAttributionListener
{
    /// <summary>
    /// The service is given this object as its listener, so it has to outlive the scene it was made
    /// in.
    /// </summary>
    public AppsFlyerManager() => DontDestroyOnSceneLoad = true;

    public static void StartSdk()
    {
        var service = AttributionService.Instance;
        Services.Tell(() => service.Start());
        Services.Tell(() => service.StartRevenueModule());
        Services.Tell(() => service.SetDebug(TestDevice.Instance.IsEnabled));
    }

    public void InitializeSdk(string trackerId, string? appleId)
    {
        // Comes before StartSdk on both paths, since the ids and the listener have to be handed
        // over before the start.
        Services.Tell(() => AttributionService.Instance.Initialize(trackerId, appleId, this));
        if (ConsentManager.Instance.AreTermsAccepted)
        {
            StartSdk();
        }
        else
        {
            ConsentManager.Instance.OnTermsAccepted += StartSdk;
        }
    }

    public void OnConversionDataSuccess(string conversionData)
    {
        Debug.Log("AppsFlyerManager: got conversion data = " + conversionData);
        try
        {
            List<JsonFault> faults = [];
            // What does not fit is noted in faults and the rest is kept; a JsonException gives up
            // the whole answer, and then no data is emitted.
            var data = JsonForm.Field.ReadWhatFits<AppsFlyerConversionData>(conversionData, faults)!;
            faults.ForEach(fault => Debug.LogWarning($"AppsFlyerManager: conversion data passed over = {fault}"));
            ThreadManager.Instance.RunOnMainThread(() => Handle(data));
        }
        catch (JsonException exception)
        {
            OnConversionDataFail(exception.Message);
        }
    }

    /// <summary>Callers that wait for the data have a time-out of their own.</summary>
    public void OnConversionDataFail(string error) =>
        Debug.LogError("AppsFlyerManager: got conversion data error = " + error);

    public void OnAppOpenAttribution(string attributionData) =>
        Debug.Log("AppsFlyerManager: got onAppOpenAttribution = " + attributionData);

    public void OnAppOpenAttributionFailure(string error) =>
        Debug.LogError("AppsFlyerManager: got onAppOpenAttributionFailure error = " + error);

    public void OnInviteLinkGenerated(string link) => Debug.Log("AppsFlyerManager: generated userInviteLink " + link);

    public void OnInviteLinkGeneratedFailure(string error) =>
        Debug.LogError("AppsFlyerManager: invite link generated failure " + error);

    public void OnOpenStoreLinkGenerated(string link)
    {
        Debug.Log("AppsFlyerManager: onOpenStoreLinkGenerated: generated store link " + link);
        ThreadManager.Instance.RunOnMainThread(() => Native.OpenUrl(link));
    }

    private static void Handle(AppsFlyerConversionData data)
    {
        // Later launches must not report the same install again, but subscribers still get the
        // data.
        if (data.is_first_launch)
        {
            ReportAttribution(data);
        }
        EventManager.Instance.EmitOnConversionDataReceived(data);
    }

    private static void ReportAttribution(AppsFlyerConversionData data)
    {
        // ToEventParameters throws on an unfamiliar af_status. Caught here, that costs only the
        // report: Handle goes on to emit the data.
        try
        {
            var parameters = data.ToEventParameters(out var source, out var campaign);
            EventManager.Instance.EmitAttributionEventSent(source, campaign);
            Analytics.SendAppsFlyerCampaignEvent(parameters);
        }
        catch (Exception exception)
        {
            Debug.LogHandledException(new HandledException(exception, "Appsflyer conversion data error"));
        }
    }
}

public static class AppsFlyerInitializer
{
    /// <summary>Start hook. A platform without a configuration has no attribution.</summary>
    public static void Init()
    {
        if (AppDeclinationManager.AppDeclination is { } app)
        {
            // The cast gives null for a configuration that is not the iOS one, so no Apple id is
            // passed there.
            new SceneObject(nameof(AppsFlyerInitializer)).Add<AppsFlyerManager>()
                .InitializeSdk(app.AppsFlyerTracker, (app as AppDeclinationIOS)?.AppleId);
        }
    }
}
