using Engine;
using Mahjong;

namespace SeedTester;

/// <summary>A tile of a simulated game, with a mark on it once it is played.</summary>
public sealed class TesterTileView : Component
{
    public required Image sRenderer { get; init; }
    public required SceneObject mark { get; init; }

    public TesterTile? tile { get; private set; }

    public void SetTile(TesterTile tile)
    {
        this.tile = tile;
        tile.WasPlayed = Mark;
        sRenderer.Sprite = TilesScriptablesDatabase.Get.AllTiles[tile.sharedId].GetSprite();
        mark.SetActive(false);
    }

    public void Mark() => mark.SetActive(true);
}
