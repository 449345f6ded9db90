using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Shows the studio's other games. They pop up one after the other, whether the game is paused or not. A tap
/// opens a game that the player has, and leads to the store for any other. One without an id is only seen.</summary>
public abstract class UiAppIconsPanel : Component
{
    protected const float DelayOpen = 0.4f;
    protected const float DelayBetweenIcons = 0.15f;
    protected const float MoveSeconds = 0.4f;

    /// <summary>All that grows when the panel opens.</summary>
    public SceneObject content = null!;

    /// <summary>Builds an icon in its place.</summary>
    public Func<UiAppIconButton> templateIconButton = null!;

    private UiAppIconButton[] _buttons = [];

    public IReadOnlyList<UiAppIconButton> Buttons => _buttons;

    public bool IsOpen { get; private protected set; }

    protected override void OnCreated() => content.SetActive(false);

    /// <summary>Adds the icons, once: what the studio changes afterwards shows after the next start.</summary>
    private protected void Fill(int atMost = int.MaxValue)
    {
        if (_buttons.Length == 0 && CrossPromo.Instance is { Ready: true } games)
        {
            _buttons = Game.Scenes.Build(() => games.Entries.Take(atMost).Select(Add).ToArray());
        }
    }

    /// <param name="inOrder">The icons in the order in which they pop up.</param>
    private protected void Show(IEnumerable<UiAppIconButton> inOrder)
    {
        content.SetActive(true);
        Grow(content, 0);
        PopUp(inOrder, DelayOpen);
    }

    private protected static void PopUp(IEnumerable<UiAppIconButton> inOrder, float delay = 0)
    {
        foreach (var button in inOrder)
        {
            Grow(button.Object, delay);
            delay += DelayBetweenIcons;
        }
    }

    private protected virtual void OnIconClicked(GameEntry app)
    {
        if (!string.IsNullOrEmpty(app.Id) && !DeviceApps.Run(app.Id))
        {
            OpenStore(app);
        }
    }

    private protected abstract void OpenStore(GameEntry app);

    private UiAppIconButton Add(GameEntry app)
    {
        var added = templateIconButton();
        added.Initialize(app);
        added.button.Clicked += () => OnIconClicked(app);
        return added;
    }

    private protected static void Hide(SceneObject shown)
    {
        Game.Tweens.Kill(shown);
        shown.LocalScale = Vector3.Zero;
    }

    private static void Grow(SceneObject shown, float delay)
    {
        Hide(shown);
        shown.ScaleTo(1, MoveSeconds).With(Ease.OutBack).After(delay).InRealTime();
    }
}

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
