/*
 * Opens the help center or the support form and, before either, registers for the back button and
 * bans banner and medium-rectangle ads; CloseButton lets the base class act first and then undoes
 * both. One ban object serves both ad types, so adding and removing must pass that same instance.
 * Rating messages go straight to the support form's sender and touch neither the ban nor the back
 * button.
 */
using Phone;

namespace Ostrel;

/// <summary>The screens of the support desk. Advertisements that lie on the display are out of sight meanwhile.</summary>
public sealed class ZendeskUIVariant : ZendeskUI, IBackButtonListener
{
    private readonly AdVisibilityBan _popupOnScreenBan = new("Zendesk On Screen");

    public void OpenHelpCenter()
    {
        AddVisibilityBan();
        helpCenter.OpenHelpCenter();
    }

    public void OpenSupportForm()
    {
        AddVisibilityBan();
        support.SubmitNewRequest();
    }

    public override void CloseButton()
    {
        base.CloseButton();
        RemoveVisibilityBan();
    }

    /// <inheritdoc cref="ZendeskSupportUIVariant.SendAppRatingRequest"/>
    public void SendAppRatingMessage(string message, Action<bool>? answered) =>
        ((ZendeskSupportUIVariant)support).SendAppRatingRequest(message, answered);

    public void OnBackButtonPressed() => GoBack();

    private void AddVisibilityBan()
    {
        // A missing controller is passed over, so the screens still open and the ads are still
        // banned.
        BackButtonController.Instance?.Register(this);
        AdVisibilityBanManager.AddBan(HVAdType.Banner, _popupOnScreenBan);
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _popupOnScreenBan);
    }

    private void RemoveVisibilityBan()
    {
        BackButtonController.Instance?.Unregister(this);
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _popupOnScreenBan);
        AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, _popupOnScreenBan);
    }
}
