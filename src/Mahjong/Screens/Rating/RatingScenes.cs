/*
 * Opens the rating popup, or goes on to its review form by pressing the button for one to four
 * stars and filling in a sample text.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The question for a rating, and the form for a review.</summary>
internal sealed class RatingScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("rating", _ => AppRatingModule.Instance!.ShowFakeAppRating()),
        new("rating-review", _ => GameManager.Get!.StartRoutine(OpenForm())),
    ];

    private static IEnumerator<Wait?> OpenForm()
    {
        AppRatingModule.Instance!.ShowFakeAppRating();
        var view = Game.Current.Scenes.Find<AppRatingView>()!;
        // The popup has to accept input before the click that leads to the form, so the routine
        // waits here.
        yield return Wait.Until(() => view.popupCanvasGroup.Interactable);
        view.oneToFourStarsButton.Click();
        view.giveUsOpinionInputField.Text =
            "I love the flower tiles. Could there be more levels with them, and a little more time to look around?";
        view.giveUsOpinionInputField.Focus();
    }
}
