/*
 * Lets the modal and its sub-panels share one bar with a title, a back button and a secondary
 * button. The modal sets all three through TakeControl, while a sub-panel calls the single
 * setters. Both buttons go through Configure, where a null action hides the button.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The bar above the settings. Whatever is on top decides what it says and where it leads.</summary>
public sealed class SettingsTopBar : Component
{
    public Button btnBack = null!;
    public Button btnSecondary = null!;
    public LocalizedText txtSecondaryButton = null!;
    public LocalizedText txtTitle = null!;

    public void TakeControl(
        string? title, Action? onBtnSecondaryClicked, string btnSecondaryTitle, Action? onBackButtonClicked)
    {
        SetTitle(title);
        SetBtnBack(onBackButtonClicked);
        SetSecondaryButton(btnSecondaryTitle, onBtnSecondaryClicked);
    }

    public void SetTitle(string? titleKey)
    {
        if (titleKey is not null)
        {
            txtTitle.SetLocalizationKey(titleKey);
        }
    }

    public void SetSecondaryButton(string titleKey, Action? onClick)
    {
        Configure(btnSecondary, onClick);
        txtSecondaryButton.SetLocalizationKey(titleKey);
    }

    public void SetBtnBack(Action? onClick) => Configure(btnBack, onClick);

    private static void Configure(Button button, Action? onClick)
    {
        button.Object.SetActive(onClick is not null);
        // The last owner's action has to go, or a tap would run it along with the new one.
        button.Clicked = null;
        if (onClick is not null)
        {
            button.AddListenerWithMenuNavigationSound(onClick);
        }
    }
}
