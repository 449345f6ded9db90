using Engine;

namespace Ostrel;

/// <summary>The icon of another game of the studio, with its name.</summary>
public sealed class UiAppIconButton : Component
{
    public Button button = null!;
    public Image icon = null!;
    public Label appName = null!;

    public GameEntry AppData { get; private set; } = null!;

    public void Initialize(GameEntry app)
    {
        AppData = app;
        icon.Sprite = app.Icon;
        icon.Enabled = app.Icon is not null;
        appName.Text = app.AppName ?? "";
    }
}
