using Engine;

namespace Mahjong;

/// <summary>Buttons that are heard before they act.</summary>
public static class ButtonExtensions
{
    public static void AddListenerWithButtonSound(this Button button, Action? action)
    {
        button.Clicked += () => AudioManager.Get?.ButtonPressed();
        button.Clicked += action;
    }

    /// <summary>Does this in place of all that the button has done so far.</summary>
    public static void SetListenerWithButtonSound(this Button button, Action? action)
    {
        button.Clicked = null;
        button.AddListenerWithButtonSound(action);
    }

    public static void AddListenerWithMenuNavigationSound(this Button button, Action? action)
    {
        button.Clicked += () => AudioManager.Get?.MenuNavigation();
        button.Clicked += action;
    }
}
