/*
 * Draws a card with two buttons over a shade and turns their clicks into two events. Build sets
 * both buttons while it creates the component, and OnStarted needs them there to connect the
 * clicks. The view does not close itself: EditorAttProvider listens to the events and destroys its
 * object.
 */
using Engine;
using Kit;

namespace Ostrel;

/// <summary>The question whether the app may track the player, over whatever is on the screen.</summary>
public sealed class EditorAttPopupView : Component
{
    public Button _allowTrackingButton = null!;
    public Button _denyTrackButton = null!;

    public event Action? OnAllowTracking;
    public event Action? OnDenyTracking;

    public static EditorAttPopupView Build()
    {
        var canvas = ScreenLayer.TrackingQuestion.AddLastingCanvas("EditorAttPopupCanvas");
        canvas.AddShade(ScreenLayer.TrackingQuestion);
        var card = canvas.Rect.AddPanel("ma_tracking_title", Anchor.Center, 0, 0, 920, 540, "ribbon-indigo");
        card.AddText("ma_tracking_text", Style.Body with { Size = 44 }, Anchor.Top, 0, -224, 740, 170);
        return canvas.Object.Add(new EditorAttPopupView
        {
            _denyTrackButton = card.AddButton("secondary", "ma_tracking_deny", null, Anchor.Bottom, -208, 150, 392),
            _allowTrackingButton = card.AddButton("primary", "ma_tracking_allow", null, Anchor.Bottom, 208, 150, 392),
        });
    }

    protected override void OnStarted()
    {
        // The lambda reads the event at the time of the click, so listeners that Build's caller
        // adds later are heard too.
        _allowTrackingButton.Clicked += () => OnAllowTracking?.Invoke();
        _denyTrackButton.Clicked += () => OnDenyTracking?.Invoke();
    }
}
