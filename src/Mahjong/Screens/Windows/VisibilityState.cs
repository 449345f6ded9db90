/*
 * The stages of a window: two in motion, two at rest.
 */
namespace Mahjong;

public enum VisibilityState
{
    AnimatingShow,
    Shown,
    AnimatingHide,
    Hidden,
}
