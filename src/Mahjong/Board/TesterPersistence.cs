using Engine;

namespace Mahjong;

/// <summary>Where the board tells the seed tester what it sees. Nobody listens unless a tester has been
/// started.</summary>
public static class TesterPersistence
{
    private static readonly AppValue<Action<TileView, TileView>?> _recorder = new();

    /// <summary>Hears of each tile that covers another one.</summary>
    public static Action<TileView, TileView>? Recorder
    {
        get => _recorder.Value;
        set => _recorder.Value = value;
    }

    public static void TryToAddBlockerToLevelBlueprint(TileView originalTile, TileView blockerTile) =>
        Recorder?.Invoke(originalTile, blockerTile);
}
