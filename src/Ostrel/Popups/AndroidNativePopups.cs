/*
 * Shows notices, questions and text inputs as Android dialogs and reports the answers through the
 * callbacks that the caller passes. Each kind of dialog follows the same path: create a listener,
 * subscribe the callbacks, fill an AlertDialog and show it with that listener. The answer arrives
 * when Java calls the listener, whose event then runs the callback. Since a listener belongs to
 * one dialog, an answer cannot reach the callbacks of another.
 */
using Phone;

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
        // Subscribed before the dialog is shown, so that no answer can come before there is
        // someone to hear it. A null action is allowed: the press then has no effect here.
        listener.OnPositiveResponse += (_, _) => onButtonClicked?.Invoke();
        // No negative text is set, so Java receives null in its place.
        new AlertDialog().SetTitle(title).SetMessage(message).SetPositiveText(buttonText).ShowAlert(listener);
    }

    public void Question(
        string title, string message, string positiveButtonText, Action? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked)
    {
        // One listener carries both answers, and the event that Java's call raises decides which
        // action runs.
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
        // Unwraps the text for the caller: if "Ann" is entered, onPositiveResponse("Ann") puts it
        // into Key, and the action receives "Ann".
        listener.OnPositiveResponse += (_, answer) => onPositiveButtonClicked?.Invoke(answer.Key);
        // The negative answer carries no text, so whatever was typed does not reach the caller.
        listener.OnNegativeResponse += (_, _) => onNegativeButtonClicked?.Invoke();
        new AlertDialog().SetTitle(title).SetMessage(message).SetHintText(hint)
            .SetPositiveText(positiveButtonText).SetNegativeText(negativeButtonText).ShowInput(listener);
    }
}

/// <summary>Hears which button of a dialog was pressed.</summary>
internal sealed class AlertResponseListener() : JavaProxy("com.hollin.android.nativeplugins.IAlertResponseListener")
{
    public event EventHandler? OnPositiveResponse;
    public event EventHandler? OnNegativeResponse;
    public event EventHandler? OnNeutralResponse;

    public void onPositiveResponse() => OnPositiveResponse?.Invoke(this, EventArgs.Empty);

    public void onNegativeResponse() => OnNegativeResponse?.Invoke(this, EventArgs.Empty);

    public void onNeutralResponse() => OnNeutralResponse?.Invoke(this, EventArgs.Empty);
}

/// <param name="key">The text that the player entered.</param>
internal sealed class InputAlertPositiveResponseEventArgs(string key) : EventArgs
{
    public string Key => key;
}

/// <summary>Hears what was entered into a dialog.</summary>
internal sealed class InputAlertResponseListener()
    : JavaProxy("com.hollin.android.nativeplugins.IInputAlertResponseListener")
{
    public event EventHandler<InputAlertPositiveResponseEventArgs>? OnPositiveResponse;
    public event EventHandler? OnNegativeResponse;

    /// <summary>
    /// With no subscriber the whole call is skipped, and the event arguments are not even created.
    /// </summary>
    public void onPositiveResponse(string key) =>
        OnPositiveResponse?.Invoke(this, new InputAlertPositiveResponseEventArgs(key));

    public void onNegativeResponse() => OnNegativeResponse?.Invoke(this, EventArgs.Empty);
}
