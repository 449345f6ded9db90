using Engine;
using Kit;

namespace Phone;

public enum PhoneCardKind
{
    WebPage,
    Email,
    StorePage,
    App,
    Share,
}

/// <summary>
/// Stands for another program that a real phone would open now. It names what that program would show and offers to
/// copy it; nothing is ever started.
/// </summary>
public class PhoneCard(PhoneCardKind kind, string text) : PhoneSheet
{
    public PhoneCardKind Kind => kind;
    public string Text => text;

    public void Copy() => Game.Current.Clipboard.Text = text;

    /// <summary>What the player can do with it, besides copying.</summary>
    private protected virtual (string? Text, Action Choose)[] Actions => [];

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddSheet(display, safeArea);
        panel.AddPlate(TitleKey, "ma_phone_card_note");
        DrawDetails(panel);
        panel.AddMessage(text);
        var copy = panel.AddButtons(
            [.. Actions, (Words.Get("ma_phone_share_copy"), Copy), (Words.Get("hv_button_close"), Close)])[^2];
        copy.Clicked += () => copy.Object.GetAll<Label>().First().Text = Words.Get("ma_phone_share_copied");
    }

    /// <summary>Adds what stands above the text.</summary>
    private protected virtual void DrawDetails(PhonePanel panel) { }

    private string TitleKey => kind switch
    {
        PhoneCardKind.WebPage => "ma_phone_card_web_page",
        PhoneCardKind.Email => "ma_phone_card_email",
        PhoneCardKind.StorePage => "ma_phone_card_store_page",
        PhoneCardKind.App => "ma_phone_card_app",
        _ => "ma_phone_card_share",
    };
}
