using Engine;

namespace Ostrel;

/// <summary>The screen on which a new player accepts the terms. It has no content yet: terms count as
/// accepted.</summary>
public sealed class ConsentPanelView : Component
{
    /// <summary>Raised once the player has accepted.</summary>
    public event Action? OnContinueLoading;

    public void InvokeOnContinueLoading()
    {
        Object.SetActive(false);
        OnContinueLoading?.Invoke();
    }
}
