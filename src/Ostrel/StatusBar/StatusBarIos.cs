/*
 * Passes style, visibility and animation on to the iOS status bar as plain numbers, after checking
 * the platform.
 */
using Phone;

namespace Ostrel;

/// <summary>
/// The members are cast to int and handed to iOS, so their values must stay those of UIKit,
/// including the gap at 2.
/// </summary>
public enum StatusBarStyles
{
    UIStatusBarStyleDefault = 0,
    UIStatusBarStyleLightContent = 1,
    UIStatusBarStyleDarkContent = 3,
}

public enum StatusBarAnimations
{
    UIStatusBarAnimationNone = 0,
    UIStatusBarAnimationFade = 1,
    UIStatusBarAnimationSlide = 2,
}

/// <summary>The status bar of iOS. On another platform nothing happens.</summary>
public static class StatusBarIos
{
    public static void SetStatusBarStyle(StatusBarStyles style)
    {
        if (Native.IsIos)
        {
            IosStatusBar.SetStyle((int)style);
        }
    }

    public static void ShowStatusBar(bool value)
    {
        if (Native.IsIos)
        {
            IosStatusBar.Show(value);
        }
    }

    public static void SetStatusBarAnimation(StatusBarAnimations anim)
    {
        if (Native.IsIos)
        {
            IosStatusBar.SetAnimation((int)anim);
        }
    }
}
