/*
 * Turns the Java callbacks of an alert into C# events, to which NativePopups subscribes before it
 * shows the dialog.
 */
using Phone;

namespace Ostrel.Android;

/// <summary>Hears which button of a dialog was pressed.</summary>
internal sealed class AlertResponseListener() : JavaProxy("com.hollin.android.nativeplugins.IAlertResponseListener")
{
    public event EventHandler? OnPositiveResponse;
    public event EventHandler? OnNegativeResponse;
    public event EventHandler? OnNeutralResponse;

    /// <summary>
    /// Keeps Java's lower-case naming because the proxy stands for a Java interface. Without a
    /// subscriber the response is dropped.
    /// </summary>
    public void onPositiveResponse() => OnPositiveResponse?.Invoke(this, EventArgs.Empty);

    public void onNegativeResponse() => OnNegativeResponse?.Invoke(this, EventArgs.Empty);

    public void onNeutralResponse() => OnNeutralResponse?.Invoke(this, EventArgs.Empty);
}
