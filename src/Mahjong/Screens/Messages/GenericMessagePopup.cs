using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Tells the player something, with one button to go on.</summary>
public sealed class GenericMessagePopup : PanelWithBackground
{
    private const float Seconds = 0.1f;

    public ALocalizedTextBase titleLocalization = null!;
    public ALocalizedTextBase messageLocalization = null!;
    public ALocalizedTextBase confirmButtonLocalization = null!;
    public Image image = null!;

    /// <summary>The image with its frame.</summary>
    public SceneObject imageArea = null!;
    public Button confirmButton = null!;

    /// <summary>The phone shows advertisements in front of all that the game shows, so one steps aside.</summary>
    private readonly AdVisibilityBan _advertisementBan = new("message");

    private Action? _onConfirmAction;

    /// <summary>Shows this message, also in place of one that is open. Parts without content are left out.</summary>
    public void EnablePanel(GenericModal genericModal)
    {
        titleLocalization.Object.SetActive(genericModal.title != "");
        titleLocalization.SetLocalizationKey(
            genericModal.titleLocalizationKey, genericModal.titleLocalizationFallback);
        image.Sprite = genericModal.sprite;
        imageArea.SetActive(genericModal.sprite is not null);
        messageLocalization.Object.SetActive(genericModal.info != "");
        messageLocalization.SetLocalizationKey(genericModal.infoLocalizationKey, genericModal.infoLocalizationFallback);
        confirmButton.Object.SetActive(
            genericModal.confirmAction is not null || genericModal.confirmText != ""
            || genericModal.confirmTextLocalizationKey != "");
        confirmButtonLocalization.SetLocalizationKey(
            genericModal.confirmTextLocalizationKey, genericModal.confirmTextLocalizationFallback);
        _onConfirmAction = genericModal.confirmAction;
        StartRoutine(Open());
    }

    public override void ShowPanel(float duration = -1, bool showBackground = true, Action? callback = null)
    {
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _advertisementBan);
        base.ShowPanel(duration, showBackground, callback);
    }

    public override void HidePanel(Action? callback = null, float duration = -1) => base.HidePanel(
        () =>
        {
            AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, _advertisementBan);
            callback?.Invoke();
        },
        duration);

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.AddListenerWithButtonSound(() => HidePanel(_onConfirmAction, Seconds));
    }

    /// <summary>Gives the layout a frame to fit the new texts.</summary>
    private IEnumerator<Wait?> Open()
    {
        yield return Wait.EndOfFrame;
        ShowPanel(Seconds);
    }
}
