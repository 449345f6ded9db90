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

    public static void AddListenerWithMenuNavigationSound(this Button button, Action? action)
    {
        button.Clicked += () => AudioManager.Get?.MenuNavigation();
        button.Clicked += action;
    }
}
