using System.ComponentModel.DataAnnotations;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>When power-ups are offered before a level, and how many; both ends of a range may come up.</summary>
public sealed class BoosterProperties : IJsonHooks
{
    public bool Enabled = true;

    /// <summary>How far the player must have come: a global level index of the main journey.</summary>
    public int LevelToEnable = 30;

    [Range(0, ItemConfig.MostAtOnce)]
    public int MinUndosToGive = 1;
    [Range(0, ItemConfig.MostAtOnce)]
    public int MaxUndosToGive = 1;
    [Range(0, ItemConfig.MostAtOnce)]
    public int MinHintsToGive = 1;
    [Range(0, ItemConfig.MostAtOnce)]
    public int MaxHintsToGive = 1;
    [Range(0, ItemConfig.MostAtOnce)]
    public int MinShufflesToGive = 1;
    [Range(0, ItemConfig.MostAtOnce)]
    public int MaxShufflesToGive = 1;

    /// <summary>Chance of an offer when a level opens, 0 to 1.</summary>
    public float PercentageOfPossibilityToShow = 0.2f;

    void IJsonHooks.OnAfterDeserialize()
    {
        Check(MinUndosToGive, MaxUndosToGive);
        Check(MinHintsToGive, MaxHintsToGive);
        Check(MinShufflesToGive, MaxShufflesToGive);

        static void Check(int least, int most) => ArgumentOutOfRangeException.ThrowIfGreaterThan(least, most);
    }
}
