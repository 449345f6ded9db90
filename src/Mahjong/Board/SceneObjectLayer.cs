namespace Mahjong;

/// <summary>The engine layers of the board's objects; each value's name is its layer's name.</summary>
public enum SceneObjectLayer
{
    Default,
    InGameTile,
    BottomBar,
}
