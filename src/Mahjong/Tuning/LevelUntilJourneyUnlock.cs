namespace Mahjong;

/// <summary>The remote value for <see cref="SettingsConfiguration.levelsUntilUnlockJourneyMode"/>.</summary>
public sealed class LevelUntilJourneyUnlock
{
    public int LevelsUntilUnlock = 30;
}
