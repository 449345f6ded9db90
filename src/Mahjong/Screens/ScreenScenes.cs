using Engine;

namespace Mahjong;

/// <summary>The scenes in which a screen is shown alone, in its typical states. Every class of this kind is found by itself,
/// so it lies beside its screen.</summary>
public abstract class ScreenScenes
{
    public abstract IEnumerable<ScreenState> States { get; }

    /// <summary>Moves free tiles that do not match into the bar.</summary>
    protected static void TapDifferentTiles(int count)
    {
        var free = GameManager.Get!.levelManager.GetAllRemainingTilesView().Where(tile => tile.GetCanMove());
        foreach (var tile in free.DistinctBy(tile => tile.sharedId).Take(count).ToArray())
        {
            tile.OnPointerDown(null);
        }
    }
}
