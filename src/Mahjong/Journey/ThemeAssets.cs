namespace Mahjong;

/// <summary>How a theme looks and what it is called.</summary>
public sealed class ThemeAssets
{
    /// <summary>The look of the kit from which gradients, pictures and emblems come.</summary>
    public string look = "";

    /// <summary>Shown as the journey's title, and the theme's name in the analytics.</summary>
    public string themeTitle = "";

    public string themeTitleLocalizationKey = "";
}
