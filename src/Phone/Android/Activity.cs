namespace Phone;

[JavaName("android.app.Activity")]
internal sealed class Activity
{
    private readonly Window window = new();
    private readonly Player player = new();

    public Window getWindow() => window;

    public Player getPlayer() => player;

    public Resources getResources() => new();

    public object? getSystemService(string name) => name != "vibrator"
        ? null
        : Device.Current.Settings.Vibration.Vibrator switch
        {
            VibratorState.Works => new VibratorService(),
            VibratorState.Missing => null,
            _ => throw new JavaException("The vibrator does not answer"),
        };

    public void runOnUiThread(JavaProxy runnable) => runnable.Answer("run");
}
