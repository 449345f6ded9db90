using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Testing;

namespace Bench;

/// <summary>The game's scene at rest with more tiles than any level has.</summary>
internal static class FullTable
{
    private const int Columns = 15;
    private const float Pitch = 0.32f;

    public static TestGame Lay(int tiles)
    {
        var game = new PlayedGame().WaitForLevel();
        game.Events.SkipTutorial(game.Manager);
        var faces = SingletonDataAsset<TilesScriptablesDatabase>.Get.normalTiles;
        var table = new SceneObject("Table");
        for (var i = 0; i < tiles; i++)
        {
            var tile = TileTemplate.Build(table, BoardLook.Tile);
            tile.Position = new Vector3((i % Columns - Columns / 2) * Pitch, (i / Columns - 8) * Pitch, -0.01f * i);
            tile.Get<TileView>()!.tileRenderer.Sprite = faces[i % faces.Count].GetSprite();
        }
        // The strip shows, and everything else has loaded.
        game.LetInterstitialsCome();
        return game;
    }
}
