namespace Phone;

/// <summary>Hears from the attribution service, on the phone's thread.</summary>
public interface IAttributionListener
{
    /// <param name="conversionData">JSON.</param>
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);

    void OnInviteLinkGenerated(string link);

    void OnInviteLinkGeneratedFailure(string error);

    void OnOpenStoreLinkGenerated(string link);
}
