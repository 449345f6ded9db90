namespace Mahjong;

/// <summary>How a window comes and goes. A swipe is named after the way in which the contents move, both times.</summary>
public enum TransitionAnimation
{
    None,
    SwipeLeft,
    SwipeRight,
    SwipeUp,
    SwipeDown,
    Fade,
}
