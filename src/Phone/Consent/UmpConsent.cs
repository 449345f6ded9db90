/*
 * Plays the consent plugin for the app, with one record of the player's answer behind all its
 * methods. The three requests go through Play, which picks the ending from the settings and
 * reports it to the callbacks by name. An info update settles whether an answer is needed, the
 * form fills it in, and the query methods read the result at once from the same record.
 */
namespace Phone;

/// <summary>The consent plugin. It remembers the player's answer, and asks once the app has asked whether it
/// should.</summary>
[JavaName("com.hollin.android.umpconsent.UmpConsent")]
internal sealed class UmpConsent
{
    private const double LateSeconds = 8;

    private readonly ConsentRecord record = ConsentRecord.Read();
    private bool isTestDevice;

    private static ConsentSettings Settings => Device.Current.Settings.Consent;

    public void requestConsentInfoUpdate(JavaProxy callbacks) =>
        Play(Settings.ConsentInfo, callbacks, "onInfoUpdate", succeed =>
        {
            // An answer once given survives later updates; otherwise the need follows the settings
            // each time.
            if (record.Need != ConsentNeed.Obtained)
            {
                record.Need = Settings.IsConsentRequired ? ConsentNeed.Required : ConsentNeed.NotRequired;
                record.Write();
            }
            succeed();
        });

    public void loadAndShowConsentFormIfRequired(JavaProxy callbacks) =>
        Play(Settings.ConsentForm, callbacks, "onLoadAndShow", succeed =>
        {
            // With Unknown, NotRequired or Obtained no form appears and the request succeeds
            // straight away, so an info update has to come first.
            if (record.Need == ConsentNeed.Required)
            {
                ShowForm(succeed);
            }
            else
            {
                succeed();
            }
        });

    /// <summary>
    /// Opens the form whatever the need, so an earlier answer can be replaced. Success means that
    /// the form closed, not that the player chose.
    /// </summary>
    public void showPrivacyOptionsForm(JavaProxy callbacks) =>
        Play(Settings.PrivacyOptions, callbacks, "onShowForm", ShowForm);

    public bool arePrivacyOptionsRequired() => record.Need is ConsentNeed.Required or ConsentNeed.Obtained;

    /// <summary>
    /// False while the need is Unknown or Required, and after a refusal, which is Obtained with
    /// IsGiven false.
    /// </summary>
    public bool canRequestAds() =>
        record.Need == ConsentNeed.NotRequired || (record.Need == ConsentNeed.Obtained && record.IsGiven);

    public void reset()
    {
        (record.Need, record.IsGiven) = (ConsentNeed.Unknown, false);
        record.Write();
    }

    public void setTestDevice(bool isEnabled) => isTestDevice = isEnabled;

    public bool isTestDeviceEnabled() => isTestDevice;

    /// <summary>
    /// The app gets the enum's position, from 0 for Unknown to 3 for Obtained, so reordering
    /// ConsentNeed changes the answer.
    /// </summary>
    public int getConsentStatus() => (int)record.Need;

    private void ShowForm(Action closed) => Device.Current.Screen.Show(new ConsentForm(record, closed));

    /// <param name="outcome">How this request ends.</param>
    /// <param name="callbacks">Hears of it.</param>
    /// <param name="name">What the callbacks' names begin with.</param>
    /// <param name="run">What a request does that succeeds, on the phone's thread.</param>
    private static void Play(ConsentOutcome outcome, JavaProxy callbacks, string name, Action<Action> run)
    {
        // Thrown to the caller itself, before anything is posted; no callback hears of it.
        if (outcome == ConsentOutcome.Throws)
        {
            throw new JavaException("The consent service is broken");
        }
        if (outcome == ConsentOutcome.Never)
        {
            return;
        }
        var phone = Device.Current;
        phone.Thread.Post(
            () =>
            {
                // The network is checked when the action runs, not when the app asks: a Late
                // request fails if the phone is offline after its 8 seconds.
                var reason = !phone.Settings.Network.IsOnline ? "The phone has no network"
                    : outcome == ConsentOutcome.Failure ? "The consent service refuses to answer"
                    : null;
                if (reason is null)
                {
                    // The name is put together here: "onShowForm" becomes "onShowFormSuccess". It
                    // is sent when run calls back, which for a form is at its closing.
                    run(() => callbacks.Answer(name + "Success"));
                }
                else
                {
                    callbacks.Answer(name + "Failure", reason);
                }
            },
            outcome == ConsentOutcome.Late ? LateSeconds : 0);
    }
}
