using Engine;

namespace Mahjong;

/// <summary>The remote value for <see cref="SettingsConfiguration.levelsUntilUnlockJourneyMode"/>.</summary>
public sealed class LevelUntilJourneyUnlock : IJsonHooks
{
    public int LevelsUntilUnlock = 30;

    void IJsonHooks.OnAfterDeserialize() => ArgumentOutOfRangeException.ThrowIfNegativeOrZero(LevelsUntilUnlock);
}
