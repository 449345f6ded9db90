using Engine;

namespace Mahjong;

/// <summary>One face that tiles can have.</summary>
public sealed class TileScriptable
{
    public TileType tileType;
    public TileGroup tileGroup;

    /// <summary>Tiles match when their ids are equal.</summary>
    public int id;

    /// <summary>The face. A theme may show another picture of the same name.</summary>
    public Sprite sprite = null!;

    /// <summary>The tile's body, when it is not the usual one.</summary>
    public Sprite? background;

    public int GetId() => id;

    public void SetId(int value) => id = value;

    /// <summary>Replaces the face.</summary>
    public void SetActive(Sprite value) => sprite = value;
}
