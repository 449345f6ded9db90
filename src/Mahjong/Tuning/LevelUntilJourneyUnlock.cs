using System.ComponentModel.DataAnnotations;
using Ostrel;

namespace Mahjong;

/// <summary>The remote value for <see cref="SettingsConfiguration.levelsUntilUnlockJourneyMode"/>, which holds in place of
/// one that makes no sense.</summary>
[AllOrNothing]
public sealed class LevelUntilJourneyUnlock
{
    [Range(1, int.MaxValue)]
    public int LevelsUntilUnlock = 30;
}
