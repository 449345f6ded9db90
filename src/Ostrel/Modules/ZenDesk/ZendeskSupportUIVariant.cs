using Engine;
using Phone;

namespace Ostrel;

/// <summary>The form with which players write to the studio. It remembers who they are.</summary>
public sealed class ZendeskSupportUIVariant : ZendeskSupportUI
{
    private const string NameKey = "zendeskName";
    private const string EmailKey = "zendeskEmail";
    private const long CategoryField = 11600198080285;

    /// <summary>The second topic is the one about which most players write.</summary>
    private const int UsualTopic = 1;

    public DropDown categoryDropdown = null!;

    /// <summary>Sends what a player has written with his rating.</summary>
    /// <param name="message">His words, and nothing that he has put into the form.</param>
    /// <param name="answered">Hears whether they have arrived.</param>
    public void SendAppRatingRequest(string message, Action<bool>? answered) =>
        ui.StartRoutine(SendReview(CreateRequestWrapperForRatingFakePopup(message), answered));

    protected override void InitCreateRequestPanel()
    {
        base.InitCreateRequestPanel();
        userName.Text = Game.Preferences.GetText(NameKey);
        email.Text = Game.Preferences.GetText(EmailKey);
        categoryDropdown.Fill(SupportService.Topics.Select(LocalizationController.Get).ToArray());
        categoryDropdown.Value = UsualTopic;
    }

    protected override RequestWrapper CreateRequestWrapperObject(string userName, string email, string message)
    {
        Game.Preferences.SetText(NameKey, userName);
        Game.Preferences.SetText(EmailKey, email);
        Game.Preferences.FlushSoon();
        var category = categoryDropdown.Options[categoryDropdown.Value];
        var body = $"{message} \n \nCategory: {category}\n{ZenDeskManager.GetZenDeskBody()}";
        return new RequestWrapper(new SupportRequest(ZenDeskManager.GetZendeskSubject(), new RequestComment(body))
        {
            requester = new Requester(userName, email),
            custom_fields = [new CustomField(CategoryField, MakeValue(category))],
        });
    }

    private static RequestWrapper CreateRequestWrapperForRatingFakePopup(string message) => new(
        new SupportRequest(ZenDeskManager.GetZendeskSubjectForAppRating(), new RequestComment(message)));

    private static string MakeValue(string category) =>
        category.Replace(' ', '_').Replace(',', '_').ToLowerInvariant();

    private static IEnumerator<Wait?> SendReview(RequestWrapper wrapper, Action<bool>? answered)
    {
        var answer = SupportService.Instance.CreateRequest(wrapper);
        yield return Wait.For(answer);
        answered?.Invoke(answer.Result == SupportOutcome.Sent);
    }
}
