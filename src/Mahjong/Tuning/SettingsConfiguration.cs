using Engine;

namespace Mahjong;

/// <summary>The game's switches. The shipped values are changed in place by what is stored and by remote
/// values.</summary>
[AssetPath("settings/game.json")]
public sealed class SettingsConfiguration : SingletonDataAsset<SettingsConfiguration>
{
    public bool boosterEnable;
    public bool reviveAvailable = true;
    public bool streakEnable = true;
    public bool skipTutorialAvailable;

    /// <summary>Opens the monthly journey at all times.</summary>
    public bool journeyModeAvailable;

    /// <summary>Chests of a monthly journey.</summary>
    public int journeyRewardsCount = 3;

    /// <summary>Levels to complete until the monthly journey opens.</summary>
    public int levelsUntilUnlockJourneyMode = 20;
}
