using Engine;

namespace Mahjong;

/// <summary>Hears how the board is dealt and what lies on what. There is none unless a developer records
/// levels.</summary>
public abstract class BoardRecorder
{
    private static readonly AppValue<BoardRecorder?> _current = new();

    public static BoardRecorder? Current
    {
        get => _current.Value;
        set => _current.Value = value;
    }

    /// <summary>A new board has been dealt: the face of every tile, by its unique id.</summary>
    public abstract void PrepareNewLevelToBeRecorded(IReadOnlyList<int> faces);

    /// <summary>One of the rays that look for what lies on a tile has hit another one.</summary>
    public abstract void TryToAddBlockerToLevelBlueprint(TileView originalTile, TileView blockerTile);

    /// <summary>All tiles of the board have been looked at.</summary>
    public abstract void WriteLevelBlueprint(Level level);
}
