/*
 * Lists named states of the help screens, each with the steps that bring it about. The contact
 * states start from Fill, which opens the form with valid sample entries, and then change or send
 * it.
 */
using Engine;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>The help pages, and the form with which players write to the studio.</summary>
internal sealed class HelpScenes : ScreenScenes
{
    /// <summary>
    /// Looked up anew at each use; the scene must hold one, or the states fail.
    /// </summary>
    private static ZendeskUIVariant Screens => Game.Current.Scenes.Find<ZendeskUIVariant>()!;

    public override IEnumerable<ScreenState> States =>
    [
        new("help", _ => ZenDeskManager.Instance.OpenContactForm()),
        new("help-article", _ =>
        {
            Screens.OpenHelpCenter();
            Screens.helpCenter.OpenArticle(
                new HelpArticle { title = "ma_help_full_bar_title", body = "ma_help_full_bar", vote_sum = 38 });
        }),
        new("contact", _ => Fill()),
        new("contact-errors", _ =>
        {
            // Fill comes first, as it would overwrite the empty message and the incomplete address
            // that Send is to reject.
            Fill();
            Screens.support.message.Text = "";
            Screens.support.email.Text = "robin@example";
            Screens.support.Send();
        }),
        new("contact-pictures", _ =>
        {
            Fill();
            // Attach has to bring up the picker, because the cast expects it on top.
            Screens.support.Attach();
            ((PicturePicker)Device.Current.Screen.Top!).Choose(PicturePicker.Pictures[0]);
            Screens.support.Attach();
        }),
        new("contact-sent", _ =>
        {
            Fill();
            Screens.support.Send();
        }),
    ];

    private static void Fill()
    {
        Screens.OpenSupportForm();
        var form = Screens.support;
        form.userName.Text = "Robin";
        form.email.Text = "robin@example.com";
        form.message.Text = "Level 42 does not start. I see the board, but no tile reacts.";
        form.message.Focus();
    }
}
