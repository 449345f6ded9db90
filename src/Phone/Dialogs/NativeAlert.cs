namespace Phone;

[JavaName("com.hollin.android.nativeplugins.NativeAlert")]
internal sealed class NativeAlert
{
    public static void showAlert(
        Activity activity, JavaProxy listener, string? title, string? message, string? positiveText,
        string? negativeText, string? neutralText) => Device.Current.Screen.Show(new PhoneDialog(listener)
        {
            Title = title ?? "",
            Message = message ?? "",
            PositiveText = positiveText ?? "OK",
            NegativeText = negativeText,
            NeutralText = neutralText,
        });

    public static void showInput(
        Activity activity, JavaProxy listener, string? title, string? message, string? hint, string? positiveText,
        string? negativeText) => Device.Current.Screen.Show(new PhoneDialog(listener)
        {
            Title = title ?? "",
            Message = message ?? "",
            InputHint = hint ?? "",
            PositiveText = positiveText ?? "OK",
            NegativeText = negativeText,
        });
}
