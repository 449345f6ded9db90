/*
 * Collects the texts of a dialog through chained setters and hands them to Java in a single static
 * call, together with the activity and a listener. ShowAlert leaves the hint out and ShowInput
 * passes it, so one class describes both kinds. The show methods return nothing: the answer comes
 * back through the listener.
 */
using Engine;
using Phone;

namespace Ostrel.Android;

/// <summary>Describes a dialog for the Java side to show. Texts that are not set stay null.</summary>
internal sealed class AlertDialog
{
    /// <summary>
    /// One Java object can serve all dialogs because the texts travel as arguments of the call and
    /// are not stored in it.
    /// </summary>
    private static readonly AppValue<JavaObject> NativeJavaObject =
        new(() => new JavaObject("com.hollin.android.nativeplugins.NativeAlert"));

    private string? title;
    private string? message;
    private string? hintText;
    private string? positiveText;
    private string? negativeText;

    public AlertDialog SetTitle(string text)
    {
        title = text;
        return this;
    }

    public AlertDialog SetMessage(string text)
    {
        message = text;
        return this;
    }

    public AlertDialog SetHintText(string text)
    {
        hintText = text;
        return this;
    }

    public AlertDialog SetPositiveText(string text)
    {
        positiveText = text;
        return this;
    }

    public AlertDialog SetNegativeText(string text)
    {
        negativeText = text;
        return this;
    }

    /// <summary>Without a third, neutral button: nothing asks for one.</summary>
    public void ShowAlert(AlertResponseListener listener) => NativeJavaObject.Value.CallStatic(
        "showAlert", NativeAndroid.EngineActivity, listener, title, message, positiveText, negativeText, null);

    /// <summary>
    /// The arguments go by position, and the order differs from showAlert: the hint stands between
    /// the message and the button texts.
    /// </summary>
    public void ShowInput(InputAlertResponseListener listener) => NativeJavaObject.Value.CallStatic(
        "showInput", NativeAndroid.EngineActivity, listener, title, message, hintText, positiveText, negativeText);
}
