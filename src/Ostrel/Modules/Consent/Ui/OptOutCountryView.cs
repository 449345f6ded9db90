/*
 * Leaves the player a single way on: the inherited accept button, which records the terms and
 * targeted ads together. The texts are set at start, before which the labels have no wording from
 * here.
 */
namespace Ostrel;

/// <summary>For all other countries: whoever plays accepts.</summary>
public sealed class OptOutCountryView : AConsentViewComponent
{
    public const string PromptKey = "kt_consent_opt_out_prompt";
    public const string PromptFallback = "Press 'Play' to start playing \n{0}";
    public const string DisclaimerKey = "kt_consent_opt_out_disclaimer";
    public const string DisclaimerFallback = """
        By pressing "Play", I confirm that I have read and accepted the
        <link="{0}"><u>Terms & Conditions</u></link> and <link="{1}"><u>Privacy Policy</u></link>
        """;

    public LocalizedRichLabel _promptText = null!;

    protected override void OnStarted()
    {
        // The product name fills {0}, on the second line of the prompt.
        _promptText.SetLocalizationKey(PromptKey, PromptFallback, LocalizationController.ProductName);
        ShowDisclaimer(DisclaimerKey, DisclaimerFallback);
    }
}
