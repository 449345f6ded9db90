using System.Text.Json.Serialization;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How a theme looks and what it is called.</summary>
public sealed class ThemeAssets
{
    /// <summary>The look of the kit from which gradients, pictures and emblems come.</summary>
    public string look = "";

    /// <summary>The theme's name in the analytics, and its title where a language has none.</summary>
    public string themeTitle = "";

    public string themeTitleLocalizationKey = "";

    /// <summary>The title as players read it.</summary>
    [JsonIgnore]
    public string Title => LocalizationController.Get(themeTitleLocalizationKey, themeTitle)!;

    /// <summary>Behind the game and its panels.</summary>
    [JsonIgnore]
    public IReadOnlyList<ColorKey> backgroundGradient => Look.Theme(look).gradient;

    /// <summary>Behind the map of a journey.</summary>
    [JsonIgnore]
    public IReadOnlyList<ColorKey> levelSelectGradient => Look.Theme(look).mapGradient;

    /// <summary>The coloured foot of the theme's tiles.</summary>
    [JsonIgnore]
    public Sprite tileEdge => Look.Sprite(Look.Theme(look).tileEdge);

    /// <summary>Stands beside the path of a journey.</summary>
    [JsonIgnore]
    public Sprite tree => Look.Sprite(Look.Theme(look).tree);

    /// <summary>The theme's emblem on panels.</summary>
    [JsonIgnore]
    public Sprite themePanelIcon => Look.Sprite(Look.Theme(look).emblem);

    /// <summary>The theme's emblem on the button that leads to the journey.</summary>
    [JsonIgnore]
    public Sprite themeButtonIcon => themePanelIcon;
}
