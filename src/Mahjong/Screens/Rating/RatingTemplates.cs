/*
 * Builds the rating popup: a question with five stars and a feedback form, both on one canvas over
 * a shared background. HandOver registers Build as a factory, and Build puts the parts into the
 * fields of AppRatingView. The buttons get their sounds here but no actions.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the question for a rating is built.</summary>
public static class RatingTemplates
{
    private const float CardWidth = 920;
    /// <summary>
    /// Centred on a card 920 wide, a button leaves (920 - 720) / 2 = 100 free on either side.
    /// </summary>
    private const float ButtonWidth = 720;

    /// <summary>Start hook.</summary>
    public static void HandOver()
    {
        if (AppDeclinationManager.AppDeclination is { } app)
        {
            // Assigns the method itself, so nothing is built until the popup is asked for. Without
            // an app object the registration is skipped.
            app.AppRatingPopup = Build;
        }
    }

    private static AppRatingView Build()
    {
        var canvas = ScreenLayer.Windows.AddCanvas("Rating").Object;
        var popup = UiRect.Create("Popup", canvas).Stretch();
        // Starts hidden. The canvas stays active, and only this child with the background and
        // cards is switched off.
        popup.Object.SetActive(false);
        popup.Object.Add<TapGuard>();
        var background = UiRect.Create("Background", popup.Object).Stretch().Object;
        background.Add(new ThemeScenery { Alpha = 0.92f, PictureAlpha = 0 });
        return canvas.Add<AppRatingView>(view =>
        {
            // The group sits on the popup, so it covers the background and both cards. The list
            // below also builds the cards: its entries run in order, each adding a card over the
            // background and returning its close button. The background is a button in that list
            // as well.
            view.popupCanvasGroup = popup.Object.Add<CanvasGroup>();
            view.closeButtons =
            [
                background.Add<Button>(button => button.Graphics = []),
                AddQuestion(view, popup),
                AddForm(view, popup),
            ];
        });
    }

    /// <summary>Returns the button that closes it.</summary>
    private static Button AddQuestion(AppRatingView view, UiRect popup)
    {
        var card = popup.AddPanel("ma_app_rating_title", Anchor.Center, 0, 0, CardWidth, 852, "ribbon-indigo");
        view.firstPartOfPopup = card.Object;
        // Has to come before the rating text and the buttons are added, as the first text is then
        // the title.
        view.enjoyingGamePopupTitle = card.Object.GetAll<LocalizedText>().First();
        card.AddPart("glow", Anchor.Center, 0, 178, 490, 490);
        // The five stars form an arc that mirrors around x = 0. Towards the middle the height goes
        // 174, 216, 232 and the size 134, 152, 172, while the turn falls from 16 to 0 and changes
        // sign on the right.
        AddStar(-308, 174, 134, 16);
        AddStar(-162, 216, 152, 8);
        AddStar(0, 232, 172, 0);
        AddStar(162, 216, 152, -8);
        AddStar(308, 174, 134, -16);
        card.AddText(
            "RatingText", Style.Body with { Size = 40, Color = Look.Color("ink2") }, Anchor.Center, 0, 48, 800, 100);
        view.fiveStarsButton = AddButton(card, "primary", "ma_app_rating_five_stars", "heart", -92);
        view.oneToFourStarsButton = AddButton(card, "secondary", "ma_app_rating_one_to_four_stars", null, -264);
        return AddCloseButton(card);

        void AddStar(float x, float y, float size, float turn) =>
            card.AddPart("star-full", Anchor.Center, x, y, size, size).Object.LocalAngles = new Vector3(0, 0, turn);
    }

    /// <inheritdoc cref="AddQuestion"/>
    private static Button AddForm(AppRatingView view, UiRect popup)
    {
        // Lies almost where the question does, so the view should show one of the two parts at a
        // time.
        var card = popup.AddPanel("ma_app_rating_feedback_title", Anchor.Center, 0, 20, CardWidth, 860, "ribbon-indigo");
        view.secondPartOfPopup = card.Object;
        view.giveUsOpinionInputField = card.AddTextArea(
            Wording.Of("ma_app_rating_feedback_hint"), Anchor.Center, 0, 74, 792, 460);
        view.submitButton = AddButton(card, "primary", "ma_app_rating_submit", null, -276);
        view.showFailure = () => HelpTemplates.Tell("ma_support_error_offline");
        return AddCloseButton(card);
    }

    private static Button AddButton(UiRect card, string kind, string key, string? icon, float y)
    {
        var button = card.AddButton(kind, key, icon, Anchor.Center, 0, y, ButtonWidth);
        // A null action adds no behaviour here. What a press does is up to the code that holds the
        // button through the view.
        button.AddListenerWithButtonSound(null);
        return button;
    }

    private static Button AddCloseButton(UiRect card)
    {
        var button = card.AddCloseButton(Anchor.TopRight, -14, -4);
        button.AddListenerWithMenuNavigationSound(null);
        return button;
    }
}
