/*
 * Shows one question at a time in a window that is built once and filled anew for each
 * GenericModal. ShowModal copies texts, picture and actions into the window, hides what has no
 * content and switches the canvas on last. The buttons are wired once, in OnCreated, to methods
 * that look up the stored action at the moment of the click. Confirm, decline and the first
 * alternate close the window before they act, while the other two buttons leave it open.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Asks the player something in plain texts, with up to five buttons.</summary>
public sealed class GenericModalWindow : Component
{
    public Canvas canvas = null!;
    public SceneObject headerArea = null!;
    public Label title = null!;
    public Button topRightButton = null!;
    public Label topRightButtonText = null!;
    public SceneObject contentArea = null!;
    public Image image = null!;
    public Label info = null!;
    public Button confirmButton = null!;
    public Label confirmTMP = null!;
    public Button declineButton = null!;
    public Label declineTMP = null!;
    public Button alternateButton = null!;
    public Label alternateTMP = null!;
    public Button alternateButton2 = null!;
    public Label alternateTMP2 = null!;

    private Action? _onConfirmAction;
    private Action? _onDeclineAction;
    private Action? _onAlternateAction;
    private Action? _onAlternateAction2;
    private Action? _topRightButtonAction;

    /// <summary>
    /// Replaces everything a former question left behind, so it may also be called while the window
    /// is open. A missing text has to be "", because null differs from "" and would count as
    /// content.
    /// </summary>
    public void ShowModal(GenericModal genericModal)
    {
        headerArea.SetActive(genericModal.title != "" || genericModal.topRightButtonAction is not null);
        title.Text = genericModal.title;
        _topRightButtonAction = genericModal.topRightButtonAction;
        topRightButtonText.Text = genericModal.topRightButtonText;
        topRightButton.Object.SetActive(_topRightButtonAction is not null);
        contentArea.SetActive(genericModal.info != "" || genericModal.sprite is not null);
        image.Sprite = genericModal.sprite;
        image.Object.SetActive(genericModal.sprite is not null);
        info.Text = genericModal.info;
        _onConfirmAction = genericModal.confirmAction;
        Fill(confirmButton, confirmTMP, genericModal.confirmText, _onConfirmAction);
        _onDeclineAction = genericModal.declineAction;
        Fill(declineButton, declineTMP, genericModal.declineText, _onDeclineAction);
        _onAlternateAction = genericModal.alternateAction;
        Fill(alternateButton, alternateTMP, genericModal.alternateText, _onAlternateAction);
        _onAlternateAction2 = genericModal.alternateAction2;
        alternateTMP2.Text = genericModal.alternateText2;
        // Unlike the buttons that go through Fill, this one needs an action: it does not close the
        // window, so with a text alone a click would do nothing.
        alternateButton2.Object.SetActive(_onAlternateAction2 is not null);
        canvas.Enabled = true;
    }

    public void Close() => canvas.Enabled = false;

    public void OnConfirm() => CloseAnd(_onConfirmAction);

    public void OnDecline() => CloseAnd(_onDeclineAction);

    public void OnAlternate() => CloseAnd(_onAlternateAction);

    /// <summary>Leaves the window open, as the button at the top right does.</summary>
    public void OnAlternate2() => _onAlternateAction2?.Invoke();

    public void TopRightButtonClicked() => _topRightButtonAction?.Invoke();

    protected override void OnCreated()
    {
        Close();
        Object.Rect!.AnchoredPosition = Vector2.Zero;
        // The handlers read the action fields when clicked, so ShowModal only has to change the
        // fields and never wires a button again.
        confirmButton.Clicked += OnConfirm;
        declineButton.Clicked += OnDecline;
        alternateButton.Clicked += OnAlternate;
        alternateButton2.Clicked += OnAlternate2;
        topRightButton.Clicked += TopRightButtonClicked;
    }

    /// <summary>
    /// A text without an action is enough to show the button, which then merely closes the window.
    /// With neither it is hidden.
    /// </summary>
    private static void Fill(Button button, Label label, string text, Action? action)
    {
        button.Object.SetActive(action is not null || text != "");
        label.Text = text;
    }

    /// <summary>Closes first: the action may open the window again.</summary>
    private void CloseAnd(Action? action)
    {
        Close();
        action?.Invoke();
    }
}
