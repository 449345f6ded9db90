using Engine;

namespace Mahjong;

/// <summary>A theme's own pictures by the names of the sprites that they replace.</summary>
public sealed class SpriteAtlas
{
    public Dictionary<string, Picture> pictures = [];

    public Sprite? GetSprite(string name) =>
        pictures.TryGetValue(name, out var picture) ? new Sprite(name, picture) : null;
}
