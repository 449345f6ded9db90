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

    /// <summary>Sends what a player has written with his rating, without waiting for the answer.</summary>
    public void SendAppRatingRequest(string message) => SendSilently(CreateRequestWrapperForRatingFakePopup(message))
        .FireAndForget();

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

    private static async Task SendSilently(RequestWrapper wrapper)
    {
        var outcome = await SupportService.Instance.CreateRequest(wrapper);
        if (outcome != SupportOutcome.Sent)
        {
            Debug.LogWarning($"The player's review did not reach the support desk: {outcome}");
        }
    }
}
