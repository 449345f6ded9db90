using System.ComponentModel.DataAnnotations;

namespace Mahjong;

/// <summary>The remote value for <see cref="SettingsConfiguration.levelsUntilUnlockJourneyMode"/>.</summary>
public sealed class LevelUntilJourneyUnlock
{
    [Range(1, int.MaxValue)]
    public int LevelsUntilUnlock = 30;
}
