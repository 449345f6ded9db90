namespace Mahjong;

/// <summary>The order of the screens' canvases, from the lowest up. All of them lie over the board.</summary>
public static class ScreenOrder
{
    public const int Huds = 0;
    public const int Highlight = 10;
    public const int Panels = 20;
    public const int Chest = 30;
    public const int MessagePopup = 40;
    public const int Toasts = 50;
}
