/*
 * Passes questions and alerts on to the phone's dialogs. Each text goes through the localization
 * lookup first, and each answer is wrapped by OnMainThread, so that it reaches the caller on the
 * thread that IQuestionProvider promises. A null callback is allowed: the dialog opens all the
 * same and the answer goes nowhere.
 */
using Ostrel;

namespace Mahjong;

/// <summary>Lets the phone's own dialogs ask and tell.</summary>
public sealed class NativeModalsWrapper : IQuestionProvider, IAlertProvider
{
    public void Question(QuestionFields questionFields, Action<bool>? onUserChoiceMade) => NativePopups.Question(
        LocalizationController.Get(questionFields.title), LocalizationController.Get(questionFields.body),
        LocalizationController.Get(questionFields.buttonPositive), OnMainThread(() => onUserChoiceMade?.Invoke(true)),
        LocalizationController.Get(questionFields.buttonNegative), OnMainThread(() => onUserChoiceMade?.Invoke(false)));

    public void Alert(AlertFields alertFields, Action? onUserClosed) => NativePopups.Notify(
        LocalizationController.Get(alertFields.title), LocalizationController.Get(alertFields.body),
        LocalizationController.Get(alertFields.buttonText), OnMainThread(() => onUserClosed?.Invoke()));

    /// <summary>The phone answers on a thread of its own.</summary>
    private static Action OnMainThread(Action answer) => () => ThreadManager.Instance.RunOnMainThread(answer);
}
