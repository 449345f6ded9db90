namespace Ostrel.Android;

/// <summary>Android's dialogs. Each has a listener of its own.</summary>
internal sealed class NativePopups : INativePopups
{
    /// <summary>A notice under the game's own name.</summary>
    public void Notify(string message, Action? onButtonClicked) =>
        Notify(Engine.Game.Current.App.ProductName, message, LocalizationController.Get("ok"), onButtonClicked);

    public void Notify(string title, string message, string buttonText, Action? onButtonClicked)
    {
        var listener = new AlertResponseListener();
        listener.OnPositiveResponse += (_, _) => onButtonClicked?.Invoke();
        new AlertDialog().SetTitle(title).SetMessage(message).SetPositiveText(buttonText).ShowAlert(listener);
    }

    public void Question(
        string title, string message, string positiveButtonText, Action? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked)
    {
        var listener = new AlertResponseListener();
        listener.OnPositiveResponse += (_, _) => onPositiveButtonClicked?.Invoke();
        listener.OnNegativeResponse += (_, _) => onNegativeButtonClicked?.Invoke();
        new AlertDialog().SetTitle(title).SetMessage(message)
            .SetPositiveText(positiveButtonText).SetNegativeText(negativeButtonText).ShowAlert(listener);
    }

    public void Input(
        string title, string message, string hint, string positiveButtonText, Action<string>? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked)
    {
        var listener = new InputAlertResponseListener();
        listener.OnPositiveResponse += (_, answer) => onPositiveButtonClicked?.Invoke(answer.Key);
        listener.OnNegativeResponse += (_, _) => onNegativeButtonClicked?.Invoke();
        new AlertDialog().SetTitle(title).SetMessage(message).SetHintText(hint)
            .SetPositiveText(positiveButtonText).SetNegativeText(negativeButtonText).ShowInput(listener);
    }
}
