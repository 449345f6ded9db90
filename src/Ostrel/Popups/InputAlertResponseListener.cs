/*
 * Turns the two calls that an input dialog makes on a Java interface into .NET events. A confirmed
 * text travels in the event's arguments; a refusal carries no data.
 */
using Phone;

namespace Ostrel.Android;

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
    /// Without a subscriber the answer is dropped, so subscribe before the dialog is shown.
    /// </summary>
    public void onPositiveResponse(string key) =>
        OnPositiveResponse?.Invoke(this, new InputAlertPositiveResponseEventArgs(key));

    public void onNegativeResponse() => OnNegativeResponse?.Invoke(this, EventArgs.Empty);
}
