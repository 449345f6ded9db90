using Engine;

namespace Ostrel;

/// <summary>Asks for the permission to track, which only iOS knows: in this build the button never shows.</summary>
public sealed class AtTrackingPopupButton : Component
{
    public LocalizationString alertTitle = new();
    public LocalizationString alertMessage = new();
    public LocalizationString buttonText = new();

    protected override void OnStarted() => Object.SetActive(false);
}
