/*
 * Runs the popup that asks for a rating: the question comes first, and a choice of one to four
 * stars turns it into a form whose text is sent out as a message event. OnCreated wires the
 * buttons once, ShowRatingPopup opens the popup in a fresh state, and HideAppRating takes back
 * what showing has registered. Five stars and a delivered review only raise events here, so
 * closing the popup after them is left to whoever listens.
 */
using Engine;
using Kit;

namespace Ostrel;

/// <summary>Asks whether the player enjoys the game, and if not, what could be better.</summary>
public sealed class AppRatingView : Component, IBackButtonListener
{
    private const float FadeTime = 0.4f;

    public CanvasGroup popupCanvasGroup = null!;

    /// <summary>The question.</summary>
    public SceneObject firstPartOfPopup = null!;

    /// <summary>The form for a review.</summary>
    public SceneObject secondPartOfPopup = null!;

    /// <summary>Names the game in its text.</summary>
    public ALocalizedTextBase enjoyingGamePopupTitle = null!;

    public Button oneToFourStarsButton = null!;
    public Button fiveStarsButton = null!;
    public TextField giveUsOpinionInputField = null!;
    public Button submitButton = null!;

    /// <summary>Tells the player that the review has not arrived.</summary>
    public Action showFailure = null!;

    /// <summary>Everything that closes the popup without an answer.</summary>
    public IReadOnlyList<Button> closeButtons = [];

    /// <summary>
    /// HideAppRating must pass the same object that ShowRatingPopup has passed, for both kinds of
    /// advertisement.
    /// </summary>
    private readonly AdVisibilityBan _adBanForAppRating = new("AppRatingPopup");

    public event Action? OnUserSawAppRating;
    public event Action? OnUserClickedFiveStars;
    public event Action? OnUserClickedOneToFourStars;

    /// <summary>Hears the review that has arrived.</summary>
    public event Action<string>? OnUserClickedSubmitReview;

    public void ShowRatingPopup()
    {
        Game.Log.Guard(OnUserSawAppRating);
        popupCanvasGroup.Appear(FadeTime);
        // An earlier showing may have ended on the form with text in it, so both are reset.
        giveUsOpinionInputField.Text = "";
        ShowForm(false);
        BackButtonController.Instance?.Register(this);
        AdVisibilityBanManager.AddBan(HVAdType.Banner, _adBanForAppRating);
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _adBanForAppRating);
    }

    /// <param name="whenHidden">What comes next.</param>
    public void HideAppRating(Action? whenHidden = null)
    {
        BackButtonController.Instance?.Unregister(this);
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _adBanForAppRating);
        AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, _adBanForAppRating);
        popupCanvasGroup.Vanish(FadeTime, whenHidden);
    }

    public void OnBackButtonPressed() => HideAppRating();

    protected override void OnCreated()
    {
        enjoyingGamePopupTitle.UpdateParameters([AppDeclinationManager.AppDeclination!.AppName], true);
        foreach (var button in closeButtons)
        {
            // The lambda is needed: a method with an optional parameter does not convert to a
            // delegate without parameters.
            button.Clicked += () => HideAppRating();
        }
        fiveStarsButton.Clicked += () => Game.Log.Guard(OnUserClickedFiveStars);
        oneToFourStarsButton.Clicked += () =>
        {
            Game.Log.Guard(OnUserClickedOneToFourStars);
            ShowForm(true);
            giveUsOpinionInputField.Focus();
        };
        submitButton.Clicked += Submit;
    }

    private void ShowForm(bool isShown)
    {
        firstPartOfPopup.SetActive(!isShown);
        secondPartOfPopup.SetActive(isShown);
    }

    /// <summary>The form stays with its text until that has arrived.</summary>
    private void Submit()
    {
        // Read once, before sending: listeners get the text that was sent, even if the field
        // changes during the wait.
        var text = giveUsOpinionInputField.Text;
        // Stops a second sending until the answer comes; the callback turns the button on again
        // after success and failure alike.
        submitButton.Interactable = false;
        MediatorLocator.Resolve<ICoreEvent>()!.Raise(new ZendeskSendAppRatingMessageEvent(text, hasArrived =>
        {
            submitButton.Interactable = true;
            if (hasArrived)
            {
                Game.Log.Guard(OnUserClickedSubmitReview, hear => hear(text));
            }
            else
            {
                showFailure();
            }
        }));
    }
}
