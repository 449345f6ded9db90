using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>The library's own assets for this game.</summary>
[AssetPath("OstrelConfig.json")]
public sealed class OstrelConfig : PreloadedAssetSingletonDataAsset<OstrelConfig>
{
    public CrossPromoDatabases CrossPromo = new();

    /// <summary>Builders of scene objects. Code sets them; a data file cannot hold them.</summary>
    [JsonIgnore]
    public Templates Prefabs = new();

    /// <summary>The name of a font in "fonts.json".</summary>
    public string DefaultFontAsset = "";

    /// <summary>Start hook: loads the asset, when the game has one.</summary>
    public static void Preload()
    {
        var assets = Game.Current.Assets;
        if (assets.Exists<OstrelConfig>())
        {
            assets.Get<OstrelConfig>();
        }
    }

    public sealed class CrossPromoDatabases
    {
        public CrossPromoAssetDatabase AndroidDatabase = new();
        public CrossPromoAssetDatabase IosDatabase = new();
    }

    public sealed class Templates
    {
        public Func<SceneObject>? OstrelLoadingScreen;
        public Func<SceneObject>? FullscreenAdInteractionBlocker;
    }
}
