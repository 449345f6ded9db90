/*
 * Shows one deal of a level being played, tile by tile, on a sheet over the list. Show plays the
 * whole game at once on one board to learn the order of tiles, lays out a second, untouched board,
 * and hands both to the component. Play then repeats the order on that second board, whose tiles
 * mark their views through WasPlayed.
 */
using System.Numerics;
using Engine;
using Kit;

namespace SeedTester;

/// <summary>Plays a simulated game. The layers lie side by side, the bottom one first, so that no tile is
/// hidden.</summary>
public sealed class SimulatedGameView : Component
{
    private const float TimeBetweenPlays = 0.25f;
    private const float Gap = 40;

    private SimulatedBoard board = null!;
    private IReadOnlyList<int> plays = [];

    /// <summary>Covers a screen until it is tapped.</summary>
    public static void Show(UiRect screen, LevelBlueprint level, int seed)
    {
        var sheet = UiRect.Create("Game", screen.Object).Stretch();
        sheet.Object.Add<Image>(image => image.Color = Look.Color("cream"));
        sheet.Object.Add<Button>(button => button.Clicked = sheet.Object.Destroy);
        var faces = level.Deal(seed);
        // Both boards take the same faces, so the unique ids in SolvedLevelPlay name the same
        // tiles on the second one.
        var played = new SimulatedBoard(level, faces);
        new SimulatedPlayer(played, new RandomGenerator(), deterministicAI: true).ResolveLevel_Simple(useHardAI: false);
        var board = new SimulatedBoard(level, faces);
        AddTiles(sheet, level, board);
        sheet.Object.Add(new SimulatedGameView { board = board, plays = played.SolvedLevelPlay });
    }

    protected override void OnStarted() => StartRoutine(Play());

    private IEnumerator<Wait?> Play()
    {
        foreach (var uniqueId in plays)
        {
            // Waiting comes first, so the untouched board can be seen before the first tile goes.
            yield return Wait.Seconds(TimeBetweenPlays);
            board.PlayTile(board.Tiles[uniqueId]);
        }
    }

    private static void AddTiles(UiRect sheet, LevelBlueprint level, SimulatedBoard board)
    {
        var columns = level.layers.Count > 2 ? 2 : 1;
        // Rounds up: 5 layers in 2 columns need (5 + 2 - 1) / 2 = 3 lines.
        var lines = (level.layers.Count + columns - 1) / columns;
        var room = new Vector2(sheet.Width / columns, sheet.Height / lines);
        // One size serves all layers, so the widest and the tallest decide. A room of 540 by 590
        // and layers of up to 8 by 10 cells give min(500 / 8, 550 / 10) = 55. Max throws if the
        // level has no layers.
        var size = MathF.Min(
            (room.X - Gap) / level.layers.Max(layer => layer.layerSize.x),
            (room.Y - Gap) / level.layers.Max(layer => layer.layerSize.y));
        var next = 0;
        foreach (var (index, layer) in level.layers.Index())
        {
            var width = (int)layer.layerSize.x;
            // Measured from the top left with y negative downwards: in 2 columns, index 3 lies at
            // 1.5 rooms across and -1.5 down.
            var middle = room * new Vector2(index % columns + 0.5f, -(index / columns) - 0.5f);
            // The centre of the top left cell: for 4 by 3 cells, 1.5 sizes left of the middle and
            // 1 above it.
            var first = middle + size / 2 * new Vector2(1 - width, layer.layerSize.y - 1);
            foreach (var (cell, tile) in layer.layout.Index())
            {
                if (tile != 0)
                {
                    var place = first + size * new Vector2(cell % width, -(cell / width));
                    // Relies on board.Tiles listing the filled cells layer by layer in layout
                    // order; next therefore skips empty cells and runs on across layers.
                    AddTile(sheet, place, size).SetTile(board.Tiles[next++]);
                }
            }
        }
    }

    private static TesterTileView AddTile(UiRect sheet, Vector2 place, float size)
    {
        var picture = size * Look.Tile.picture;
        var body = sheet.AddPart("tile-body", Anchor.TopLeft, place.X, place.Y, size, size, name: "Tile").Rect;
        return body.Object.Add(new TesterTileView
        {
            sRenderer = body.Add("Face", Anchor.Center, 0, 0, picture, picture)
                .Object.Add<Image>(face => face.CatchesHits = false),
            mark = body.AddPart("badge-check", Anchor.Center, 0, 0, size / 2, size / 2).Object,
        });
    }
}
