using System.ComponentModel.DataAnnotations;

namespace Mahjong;

/// <summary>How the difficulty follows the player. It counts tile kinds that are added to a level.</summary>
public sealed class AdaptiveGameplayConfig
{
    public bool Enabled;

    /// <summary>The first level, counted from 1, that counts and is adapted.</summary>
    public int LevelToStart = 24;

    /// <summary>How many recorded levels are looked at before a raise.</summary>
    public int NoOfPreviousLevelsPlayedIncrease = 2;
    public int NoOfTilesToIncrease = 1;

    [Range(0, int.MaxValue)]
    public int MaxNoOfTilesToIncrease = 2;

    /// <summary>How many recorded levels are looked at before a lowering.</summary>
    public int NoOfPreviousLevelsPlayedDecrease = 2;
    public int NoOfTilesToDecrease = 1;

    [Range(0, int.MaxValue)]
    public int MaxNoOfTilesToDecrease = 2;

    /// <summary>So many revives in the levels looked at call for an easier game.</summary>
    public int RevivesUsed = 2;

    /// <inheritdoc cref="RevivesUsed"/>
    public int RestartsUsed = 2;

    /// <inheritdoc cref="RevivesUsed"/>
    public int PowerUpsUsed = 2;

    /// <summary>After so many days without the game a raised difficulty is dropped.</summary>
    public int NoOfIdleDaysForReset = 5;
}
