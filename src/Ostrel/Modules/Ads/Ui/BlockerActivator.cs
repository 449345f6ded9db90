using System.Numerics;
using Engine;
using Kit;

namespace Ostrel;

/// <summary>Keeps taps from the game while an advertisement is on its way over it. When that takes too long, or the
/// advertisement has opened and left the player here, a tap goes on.</summary>
public sealed class BlockerActivator : Component
{
    public const float TimeoutInSeconds = 3;

    private static readonly Color _visibleColor = new(1, 0, 0, 0.5f);
    private static readonly Color _enabledColor = new(0, 1, 0, 0.5f);

    private Button _button = null!;
    private Image _image = null!;
    private Color _originalColor;
    private Action? _callbackAction;
    private double _blockerShownTimestamp;
    private bool _wasAdShown;

    private double ElapsedTime => Game.Time.RealNow - _blockerShownTimestamp;

    /// <summary>Whether developers see it.</summary>
    public bool IsVisible { get; private set; }

    private bool ShouldHandleTaps => ElapsedTime >= TimeoutInSeconds;

    /// <param name="action">Runs when the player taps the blocker away.</param>
    public void Show(Action? action)
    {
        Debug.Log("[Ads] Blocker was shown");
        _blockerShownTimestamp = Game.Time.RealNow;
        _wasAdShown = false;
        _callbackAction = action;
        Object.SetActive(true);
        EventManager.Instance.OnShowFullScreenBanner -= OnInterstitialShown;
        EventManager.Instance.OnShowFullScreenBanner += OnInterstitialShown;
    }

    public void Hide(bool withCallback)
    {
        Debug.Log("[Ads] Blocker was hidden");
        EventManager.Instance.OnShowFullScreenBanner -= OnInterstitialShown;
        Object.SetActive(false);
        var action = _callbackAction;
        _callbackAction = null;
        if (withCallback)
        {
            action?.Invoke();
        }
    }

    /// <summary>Lets developers see the blocker, and whether it answers.</summary>
    public void ToggleVisibility() => IsVisible = !IsVisible;

    protected override void OnCreated()
    {
        _button = Object.Get<Button>()!;
        _image = Object.Get<Image>()!;
        _originalColor = _image.Color;
        _button.Clicked += HandleClick;
    }

    protected override void OnFrame() => _image.Color = !IsVisible ? _originalColor
        : _button.CanInteract && ShouldHandleTaps ? _enabledColor : _visibleColor;

    private void OnInterstitialShown() => _wasAdShown = true;

    private void HandleClick()
    {
        if (!_wasAdShown && !ShouldHandleTaps)
        {
            return;
        }
        var text = string.Format(
            null, "Blocker used, tap at {0:0.000} interstitial {1}shown", ElapsedTime, _wasAdShown ? "" : "not ");
        FirebaseCrashlytics.Instance.LogAsync(text).FireAndForget();
        Debug.Log(text);
        Hide(withCallback: true);
    }
}

/// <summary>A button over the whole display that nobody sees.</summary>
internal static class InteractionBlocker
{
    public static SceneObject Build()
    {
        var canvas = new SceneObject("FullscreenAdInteractionBlocker").Add<Canvas>(
            canvas => canvas.Order = (int)ScreenLayer.InteractionBlocker);
        canvas.Object.KeepAcrossScenes();
        canvas.Object.Add<Image>(image => image.Color = default);
        canvas.Object.Add<Button>();
        canvas.Object.Add<BlockerActivator>();
        canvas.Object.SetActive(false);
        return canvas.Object;
    }
}

/// <summary>Turns its picture, also while the game stands still.</summary>
public sealed class ImageRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = -120;

    protected override void OnFrame() => Object.LocalAngles += new Vector3(0, 0, speed * Game.Time.UnscaledDelta);
}
