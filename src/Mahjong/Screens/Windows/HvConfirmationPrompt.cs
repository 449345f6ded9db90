using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Asks the player something in the game's own look. Each question has one answer; a player who closes it in
/// another way than by a button has cancelled.</summary>
public sealed class HvConfirmationPrompt : HvModalWindowPopup, IQuestionProvider, IAlertProvider
{
    public Label txtBody = null!;

    /// <summary>Builds the button of an answer.</summary>
    public Func<SceneObject, ConfirmationOption, ConfirmationButton> buttonPrefab = null!;

    private readonly List<ConfirmationButton> _confButtons = [];
    private Action<ConfirmationOption>? _responseCallback;

    /// <param name="title">Shown as it is, as is the body.</param>
    /// <param name="confOptions">One button for each, in this order.</param>
    /// <param name="buttonsTextsOverride">What the buttons say, in the same order.</param>
    public void Prompt(
        string title, string body, Sprite? sprite, IEnumerable<ConfirmationOption> confOptions,
        Action<ConfirmationOption>? responseCallback, IReadOnlyList<string>? buttonsTextsOverride = null)
    {
        _responseCallback = responseCallback;
        buttons.Clear();
        _confButtons.ForEach(button => button.Object.SetActive(false));
        foreach (var option in confOptions)
        {
            var button = GetButton(option);
            button.Object.SetActive(true);
            button.UpdateText(buttonsTextsOverride?.ElementAtOrDefault(buttons.Count));
            buttons.Add(button.button);
        }
        SetTitle(title);
        txtBody.Text = body;
        if (img is not null)
        {
            img.Sprite = sprite ?? img.Sprite;
            img.Object.SetActive(img.Sprite is not null);
        }
        Show();
    }

    public void Question(QuestionFields questionFields, Action<bool>? onUserChoiceMade) => Prompt(
        LocalizationController.Get(questionFields.title), LocalizationController.Get(questionFields.body), null,
        [ConfirmationOption.No, ConfirmationOption.Yes],
        answer => onUserChoiceMade?.Invoke(answer == ConfirmationOption.Yes),
        [questionFields.buttonNegative, questionFields.buttonPositive]);

    public void Alert(AlertFields alertFields, Action? onUserClosed) => Prompt(
        LocalizationController.Get(alertFields.title), LocalizationController.Get(alertFields.body), null,
        [ConfirmationOption.OK], _ => onUserClosed?.Invoke(), [alertFields.buttonText]);

    public override void OnBlockerClicked() => Answer(ConfirmationOption.Cancel);

    protected override void OnCloseClicked() => Answer(ConfirmationOption.Cancel);

    private void Answer(ConfirmationOption option)
    {
        // A second tap may come while the prompt moves away.
        if (IsOpen)
        {
            Hide();
            _responseCallback?.Invoke(option);
        }
    }

    private ConfirmationButton GetButton(ConfirmationOption option)
    {
        var button = _confButtons.Find(button => button.ID == option.ToString());
        if (button is null)
        {
            button = Game.Scenes.Build(() => buttonPrefab(buttonsParent.Object, option));
            button.Init(option, Answer);
            _confButtons.Add(button);
        }
        return button;
    }
}
