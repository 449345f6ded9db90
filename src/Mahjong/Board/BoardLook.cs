using Engine;
using Kit;

namespace Mahjong;

/// <summary>The kit's parts from which the board is made.</summary>
public static class BoardLook
{
    public static TileSprites Tile => new(
        Look.Sprite("tile-shadow"), Look.Sprite("tile-edge"), Look.Sprite("tile-body"), Look.Tile.blockedTint,
        Look.Tile.picture);

    private static BaseJourneyTheme? Theme => DataManager.Get?.CurrentJourneyTheme;

    /// <summary>The face as the current theme shows it.</summary>
    public static Sprite GetSprite(this TileScriptable tile) => Theme?.GetSpriteFromAtlas(tile.sprite) ?? tile.sprite;

    /// <summary>The body as the current theme shows it; none for the usual one.</summary>
    public static Sprite? GetBackground(this TileScriptable tile) =>
        (tile.background ?? BodyOf(tile.tileType)) is { } body ? Theme?.GetSpriteFromAtlas(body) ?? body : null;

    /// <summary>Special tiles can be told from the usual ones at a glance.</summary>
    private static Sprite? BodyOf(TileType type) => type switch
    {
        TileType.Joker => Look.Sprite("tile-body-joker"),
        TileType.Question => Look.Sprite("tile-body-question"),
        _ => null,
    };
}
