using Engine;
using Phone;

namespace Ostrel;

/// <summary>European players answer in the phone's consent form, which also keeps the answer. However the form's way to
/// the player ends, play goes on.</summary>
public sealed class UmpConsentProvider : IWithdrawableConsentProvider
{
    /// <summary>Stored once the player has been sent to the form.</summary>
    public const string DataKey = "google_consent_data";

    private const double Timeout = 7;

    /// <summary>Raised whenever the form's way to the player has ended, also with a no.</summary>
    public event Action? OnConsentGiven;

    /// <summary>Never raised: players take their consent back in the form.</summary>
    public event Action? OnConsentWithdrawn
    {
        add { }
        remove { }
    }

    public ConsentType ConsentType => ConsentType.Ump;

    public bool IsConsentGiven
    {
        get
        {
            var isGiven = false;
            Services.Tell(() => isGiven = ConsentBridge.Instance.CanRequestAds());
            return isGiven;
        }
    }

    public bool IsDataInitialized => DataCache.HasData(DataKey);

    public bool IsConsentAnswered { get; private set; }

    public void Initialize(bool isTermsFirstLaunch, out bool isProviderFirstLaunch)
    {
        isProviderFirstLaunch = false;
        Services.Tell(() => ConsentBridge.Instance.SetTestDevice(TestDevice.Instance.IsEnabled));
        IsConsentAnswered = IsConsentGiven;
        if (IsDataInitialized || !isTermsFirstLaunch)
        {
            RequestAndShowForm();
        }
    }

    public void GiveConsent()
    {
        if (IsDataInitialized)
        {
            SaveAndMarkConsentGiven();
        }
        else
        {
            RequestAndShowForm();
        }
    }

    public void WithdrawConsent() { }

    public void ShowConsentForm(Action? onFormDismissed, Action<string>? onFailure) => Ask(
        "Show privacy options form",
        ConsentBridge.Instance.ShowPrivacyOptionsForm,
        () => onFormDismissed?.Invoke(),
        error =>
        {
            if (onFailure is not null)
            {
                NativePopups.Notify("Could not show consent form: " + error);
                onFailure(error);
            }
        },
        () =>
        {
            var message = LocalizationController.Get("kt_settings_consent_open_consent_form_error_message");
            NativePopups.Notify(
                LocalizationController.Get("misc_error"), message, LocalizationController.Get("misc_ok"), null);
            onFailure?.Invoke(message);
        });

    private void RequestAndShowForm()
    {
        DataCache.SaveInt(DataKey, 1);
        Ask(
            "Request consent info",
            ConsentBridge.Instance.RequestConsentInfoUpdate,
            LoadAndShowForm,
            error =>
            {
                Debug.LogWarning("UmpConsentProvider Failed to request consent info: " + error);
                MarkAnswered();
            },
            () =>
            {
                Debug.Log("[UMP] Consent request timeout.");
                MarkAnswered();
            });
    }

    private void LoadAndShowForm() => Ask(
        "Load and Show consent form",
        ConsentBridge.Instance.LoadAndShowConsentFormIfRequired,
        SaveAndMarkConsentGiven,
        error =>
        {
            Debug.LogWarning("UmpConsentProvider Failed to show consent form: " + error);
            SaveAndMarkConsentGiven();
        },
        () =>
        {
            Debug.Log("[UMP] Consent form timeout.");
            MarkAnswered();
        });

    private void SaveAndMarkConsentGiven()
    {
        Debug.Log("[UMP] Marking consent given.");
        DataCache.SaveInt(DataKey, 1);
        MarkAnswered();
    }

    private void MarkAnswered()
    {
        IsConsentAnswered = true;
        Game.Current.Log.Guard(OnConsentGiven);
    }

    /// <summary>Asks the phone for something that ends with an answer. An answer still counts when it comes after the
    /// time-out.</summary>
    /// <param name="name">What is asked, for the log.</param>
    /// <param name="call">Asks. A call that throws has failed.</param>
    /// <param name="onSuccess">Runs on the main thread.</param>
    /// <param name="onFailure">Runs on the main thread.</param>
    /// <param name="onTimeout">Runs on a thread of its own when no answer has come and the player does not read the form
    /// either.</param>
    private static void Ask(
        string name, Action<Action, Action<string>> call, Action onSuccess, Action<string> onFailure, Action onTimeout)
    {
        var isAnswered = false;
        Wait();
        try
        {
            call(
                () =>
                {
                    isAnswered = true;
                    onSuccess();
                },
                Fail);
        }
        catch (Exception exception)
        {
            Debug.LogHandledException(new HandledException(exception, $"{name} native call failed."));
            Fail(exception.Message);
        }

        void Fail(string error)
        {
            isAnswered = true;
            onFailure(error);
        }

        void Wait() => Device.Current.Thread.Post(
            () =>
            {
                if (isAnswered)
                {
                    return;
                }
                if (Device.Current.Screen.Shows<ConsentForm>())
                {
                    Wait();
                }
                else
                {
                    onTimeout();
                }
            },
            Timeout);
    }
}
