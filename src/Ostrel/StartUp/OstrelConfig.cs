using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>The library's own assets for this game.</summary>
[AssetPath("OstrelConfig.json")]
public sealed class OstrelConfig : PreloadedAssetSingletonDataAsset<OstrelConfig>
{
    public CrossPromoDatabases CrossPromo = new();

    /// <summary>Scene objects and their builders. A data file cannot hold them.</summary>
    [JsonIgnore]
    public Templates Prefabs = new();

    /// <summary>Where testers send what the debug menu tells them.</summary>
    public string TestersEmail = "";

    /// <summary>The name of a font in "fonts.json".</summary>
    public string DefaultFontAsset = "";

    /// <summary>Under this name of a library earlier versions of the game stored their classes.</summary>
    public string ScriptLibrary = "";

    /// <summary>Start hook: loads the asset, when the game has one.</summary>
    public static void Preload()
    {
        var assets = Game.Current.Assets;
        if (assets.Exists<OstrelConfig>())
        {
            assets.Get<OstrelConfig>();
        }
    }

    /// <summary>The studio's games, this one included. Not every store has all of them.</summary>
    public sealed class CrossPromoDatabases
    {
        public CrossPromoAssetDatabase AndroidDatabase = new();
        public CrossPromoAssetDatabase IosDatabase = new();

        [JsonIgnore]
        public CrossPromoAssetDatabase InUse => Native.IsIos ? IosDatabase : AndroidDatabase;
    }

    public sealed class Templates
    {
        /// <summary>Covers the app while a service has something on its way. It is there and hidden from its first use
        /// on.</summary>
        public SceneObject OstrelLoadingScreen => field ??= LoadingScreen.Build();

        /// <summary>Takes the taps while a full-screen advertisement is on its way. It is there and hidden from its
        /// first use on.</summary>
        public SceneObject FullscreenAdInteractionBlocker => field ??= InteractionBlocker.Build();
    }
}

public enum BuildOption
{
    DebugMenu = 0,
    WithoutAds = 1,
    DoNotFetchRemoteConfig = 2,
}

/// <summary>What this build was made with: nothing special.</summary>
public static class BuildOptions
{
    private static readonly List<BuildOption> Options = [];

    public static bool DebugMenuEnabled => Options.Contains(BuildOption.DebugMenu);

    public static bool WithoutAdsMode => Options.Contains(BuildOption.WithoutAds);

    public static bool DoNotFetchRemoteConfig => Options.Contains(BuildOption.DoNotFetchRemoteConfig);

    public static IReadOnlyList<BuildOption> GetBuildOptions() => Options;
}
