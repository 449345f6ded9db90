namespace Phone;

[JavaName("android.app.Activity")]
internal sealed class Activity
{
    public object? getSystemService(string name) =>
        name == "vibrator" && Device.Current.Settings.HasVibrator ? new VibratorService() : null;

    public void runOnUiThread(JavaProxy runnable) => runnable.Answer("run");
}
