using Engine;
using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Taps the tiles of a solver's game on the real board, one by one, so that a developer can watch whether both
/// play on the same one.</summary>
public sealed class TesterValidator : Component
{
    public float timeBetweenPlays = 1;

    public required SolvedPlay TestedPlay { get; init; }

    /// <summary>How many tiles have been played.</summary>
    public int PlayCount { get; private set; }

    public void SolveLevelAutomatically() => StartRoutine(Play());

    /// <summary>Has the level dealt as the solver did.</summary>
    protected override void OnStarted()
    {
        var seeds = DataManager.Get!.seedSystem;
        seeds.config.Enabled = seeds.OverrideSeed = seeds.OverrideTiles = true;
        (seeds.currentSeed, seeds.currentUniqueTiles) = (TestedPlay.Deal.seedId, TestedPlay.Deal.uniqueTiles);
        // The solver knows no jokers.
        GameManager.Get!.levelManager.specialCharactersConfiguration = new SpecialTilesConfiguration();
    }

    private IEnumerator<Wait?> Play()
    {
        var tiles = GameManager.Get!.levelManager.GetAllRemainingTilesView().ToDictionary(tile => tile.uniqueId);
        foreach (var uniqueId in TestedPlay.PlayOrder)
        {
            if (!tiles.TryGetValue(uniqueId, out var tile) || !tile.GetCanMove())
            {
                Debug.LogError($"The game differs from the solver's: tile {uniqueId} is not free");
                yield break;
            }
            Debug.Log(uniqueId);
            tile.OnPointerDown(null);
            PlayCount++;
            yield return Wait.Seconds(timeBetweenPlays);
        }
    }
}
