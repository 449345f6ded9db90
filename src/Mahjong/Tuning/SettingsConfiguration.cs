using Engine;

namespace Mahjong;

/// <summary>The game's switches. The shipped values are changed in place by what is stored and by remote
/// values.</summary>
[AssetPath("settings/game.json")]
public sealed class SettingsConfiguration : SingletonDataAsset<SettingsConfiguration>
{
    /// <summary>As the remote <see cref="BoosterProperties"/> say.</summary>
    public bool boosterEnable = true;

    /// <summary>Whether a lost level can go on for a video.</summary>
    public required bool reviveAvailable;

    /// <summary>Whether the player has come as far as the remote <see cref="MahjongAdsStreakProperties"/> want.</summary>
    public bool streakEnable = true;
    public required bool skipTutorialAvailable;

    /// <summary>Opens the monthly journey at all times.</summary>
    public required bool journeyModeAvailable;

    /// <summary>Chests of a monthly journey.</summary>
    public required int journeyRewardsCount;

    /// <summary>Levels to complete until the monthly journey opens.</summary>
    public required int levelsUntilUnlockJourneyMode;
}
