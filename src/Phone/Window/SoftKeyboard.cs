using Engine;

namespace Phone;

/// <summary>The engine's own part of the app on the phone: the view with the game, and a text field above the keyboard
/// while that is on the display.</summary>
[JavaName("com.hollin.engine.Player")]
internal sealed class Player
{
    private readonly GameView view = new();

    public GameView getView() => view;

    public SoftInputDialog? getSoftInputDialog() =>
        Device.Current.Settings.Window.KeyboardHeight > 0 ? new SoftInputDialog() : null;
}

[JavaName("com.hollin.engine.GameView")]
internal sealed class GameView
{
    public void getWindowVisibleDisplayFrame(Frame frame) =>
        frame.Height = Game.Current.Display.Height - Device.Current.Settings.Window.KeyboardHeight;
}

/// <summary>The dialog with the text field; it is its own window and all there is in it.</summary>
[JavaName("com.hollin.engine.SoftInputDialog")]
internal sealed class SoftInputDialog
{
    private const int FieldHeight = 96;

    public SoftInputDialog getWindow() => this;

    public SoftInputDialog getDecorView() => this;

    public int getHeight() => FieldHeight;
}

[JavaName("android.graphics.Rect")]
internal sealed class Frame
{
    internal int Height { get; set; }

    public int height() => Height;
}
