/*
 * Opens a window and draws the same scene in two ways. At first the engine draws until its painter
 * has no more work, and TakePieces turns the quads into a plain list. From then on Draw alternates
 * turns of 40 frames, even ones by the engine and odd ones by SpriteBatch, and stores their times
 * in seconds. Once the window has closed, Measure compares the two rates. An engine turn includes
 * the game's own frame, not just the painting.
 */
using System.Diagnostics;
using Desktop;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Testing;
using Color = Microsoft.Xna.Framework.Color;
using Vector2 = System.Numerics.Vector2;

namespace Bench;

/// <summary>A full frame of the game against the same pictures, drawn by MonoGame's own means from a finished list.
/// Both take turns in one run.</summary>
internal sealed class DrawingBenchmark : Microsoft.Xna.Framework.Game
{
    private const int Tiles = 300;
    private const int Turns = 60;

    /// <summary>Meanwhile the runtime compiles all of it for good.</summary>
    private const int TurnsBefore = 20;
    private const int FramesPerTurn = 40;

    /// <summary>Share of MonoGame's own frame rate that the engine has to reach.</summary>
    private const double LeastShare = 0.9;

    private readonly TestGame host = FullTable.Lay(Tiles);
    private readonly List<Piece> pieces = [];
    private readonly Stopwatch clock = new();

    /// <summary>Seconds that each turn has taken, by the engine and by MonoGame alone.</summary>
    private readonly List<double>[] seconds = [[], []];
    private readonly Color[] pixel = new Color[1];
    private Painter painter = null!;
    private SpriteBatch batch = null!;
    private int frame;

    private DrawingBenchmark()
    {
        _ = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 540,
            PreferredBackBufferHeight = 960,
            SynchronizeWithVerticalRetrace = false,
        };
        // Together with the vertical sync switched off above, this lets frames follow one another
        // without a cap. With a fixed step both ways could show the same rate. The sleep is set to
        // zero because MonoGame otherwise pauses between frames while its window lacks the focus.
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
    }

    /// <summary>
    /// Part is in pixels of the texture. Place is the top left corner in pixels of the window, and
    /// Scale is window pixels per texture pixel.
    /// </summary>
    private readonly record struct Piece(Texture2D Texture, Rectangle Part, Vector2 Place, Vector2 Scale, Color Color);

    public static void Measure(Table table)
    {
        using var window = new DrawingBenchmark();
        window.Run();
        var (engine, direct) = (window.Rate(0), window.Rate(1));
        table.AddNumber($"Frames a second, {window.pieces.Count} pictures by MonoGame alone", direct);
        table.AddNumber("Frames a second through the engine", engine, least: direct * LeastShare);
    }

    protected override void LoadContent()
    {
        painter = new Painter(GraphicsDevice, host.Game.Log);
        batch = new SpriteBatch(GraphicsDevice);
    }

    protected override void Draw(Microsoft.Xna.Framework.GameTime gameTime)
    {
        // An empty list marks the preparation. Meanwhile frame stays at zero, so the turns begin
        // with the list complete.
        if (pieces.Count == 0)
        {
            // Until all pictures are painted, nothing is measured.
            DrawByEngine();
            if (!painter.IsBusy)
            {
                TakePieces();
            }
            return;
        }
        var turn = frame / FramesPerTurn;
        if (frame % FramesPerTurn == 0)
        {
            // The turn is over when its last frame is painted.
            GraphicsDevice.GetBackBufferData(new Rectangle(0, 0, 1, 1), pixel, 0, pixel.Length);
            // The clock holds the turn before this one, hence turn - 1. At turn 21 the time of
            // turn 20 goes to index 0, the engine, and at turn 80 that of turn 79 goes to index 1.
            // This makes 30 samples for each way.
            if (turn > TurnsBefore)
            {
                seconds[(turn - 1) % 2].Add(clock.Elapsed.TotalSeconds);
            }
            if (turn == TurnsBefore + Turns)
            {
                Exit();
                return;
            }
            // Restarts after the pixel has been read back, so that the wait for the graphics card
            // counts for the turn that caused it.
            clock.Restart();
        }
        frame++;
        if (turn % 2 == 0)
        {
            DrawByEngine();
        }
        else
        {
            DrawDirectly();
        }
    }

    protected override void Dispose(bool disposing)
    {
        painter.Dispose();
        batch.Dispose();
        host.Dispose();
        base.Dispose(disposing);
    }

    /// <summary>
    /// Takes the median turn, so that a few disturbed turns do not matter: 40 frames in 0.2 seconds
    /// are 200 a second.
    /// </summary>
    private double Rate(int way) => FramesPerTurn / seconds[way].Order().ElementAt(seconds[way].Count / 2);

    private void DrawByEngine()
    {
        host.Frame();
        painter.Draw(host.Game.Drawing.List, host.Game.Display, Vector2.Zero);
    }

    private void DrawDirectly()
    {
        GraphicsDevice.Clear(Color.Black);
        batch.Begin();
        foreach (var piece in pieces)
        {
            batch.Draw(
                piece.Texture, piece.Place, piece.Part, piece.Color, 0, Vector2.Zero, piece.Scale, SpriteEffects.None,
                0);
        }
        batch.End();
    }

    /// <summary>Finds for each quad the texture from which the engine draws it.</summary>
    private void TakePieces()
    {
        var (corner, scale) = Painter.Fit(host.Game.Display, new Vector2(540, 960));
        var white = new Texture2D(GraphicsDevice, 1, 1);
        white.SetData([Color.White]);
        foreach (ref readonly var quad in host.Game.Drawing.List.Quads)
        {
            // A quad without a picture becomes one white pixel, which the colour of the piece
            // tints and its scale stretches.
            var painted = quad.Picture is { } picture
                ? painter.Pictures.Get(picture, quad.Density * scale, scale)
                : new PaintedPicture(white, Vector2.Zero, Vector2.One);
            if (painted is not { } found)
            {
                continue;
            }
            var pixels = new Vector2(found.Texture.Width, found.Texture.Height);
            // Corner and Extent are shares of the texture. With a width of 256, a corner at 0.25
            // and an extent of 0.5, a whole picture reaches from pixel 64 to 192.
            var from = (found.Corner + quad.PartMin * found.Extent) * pixels;
            var to = (found.Corner + quad.PartMax * found.Extent) * pixels;
            // At least one pixel each way, since the scale below divides by the width and height
            // of the part.
            var part = new Rectangle(
                (int)from.X, (int)from.Y, Math.Max(1, (int)(to.X - from.X)), Math.Max(1, (int)(to.Y - from.Y)));
            var size = new Vector2(quad.Across.X, quad.Up.Y) * scale;
            // The engine counts y upwards and SpriteBatch downwards, so the top edge is subtracted
            // from the height of the window. With scale 2, no margin and a top at 400, the piece
            // starts at 960 - 800 = 160.
            var top = quad.Origin + quad.Up;
            pieces.Add(new Piece(
                found.Texture, part, new Vector2(corner.X + top.X * scale, 960 - corner.Y - top.Y * scale),
                size / new Vector2(part.Width, part.Height),
                new Color(quad.Bottom.R, quad.Bottom.G, quad.Bottom.B, quad.Bottom.A)));
        }
    }
}
