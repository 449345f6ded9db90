/*
 * Asks a picture cache for faces as a run of levels would, without painting them on the window.
 * One call of Draw plays a whole level by repeating ShowLevel, and adds its slowest round to
 * longest. The length of that list is also the number of the current level, and at 40 the window
 * closes. Measure then reads the times and the size of the cache before the window is disposed.
 */
using Desktop;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Testing;

namespace Bench;

/// <summary>An evening of levels, each of which shows other faces at another size, and one picture that stays: how long
/// the frames take in which pictures arrive, and how much room all take at the end.</summary>
internal sealed class PicturesBenchmark : Microsoft.Xna.Framework.Game
{
    private const int Levels = 40;
    private const int FacesPerLevel = 40;

    /// <summary>Frames and time after which nothing of the level before is left.</summary>
    private const int FramesPerLevel = 1000;
    private const double SecondsPerLevel = 0.25;

    private readonly TestGame host = new();
    private readonly VectorPicture[] faces;
    private readonly List<double> longest = [];
    private PictureCache pictures = null!;

    private PicturesBenchmark()
    {
        _ = new GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef };
        var folder = host.Game.Assets.Folder;
        // Sorted, because the file system promises no order and the faces are chosen by index.
        faces = Directory.GetFiles(Path.Combine(folder, "faces"), "*.svg", SearchOption.AllDirectories).Order()
            .Select(file => new VectorPicture(Path.GetRelativePath(folder, file))).ToArray();
    }

    public static void Measure(Table table)
    {
        using var window = new PicturesBenchmark();
        window.Run();
        table.Add("The longest frame of a level whose pictures arrive", window.longest, limit: 16);
        table.AddNumber("Megabytes of textures after the last level", window.pictures.TextureBytes >> 20, most: 64);
    }

    protected override void LoadContent() => pictures = new PictureCache(GraphicsDevice, host.Game.Log);

    protected override void Draw(Microsoft.Xna.Framework.GameTime gameTime)
    {
        var began = DateTime.UtcNow;
        var worst = 0.0;
        // Goes on until both are reached, the thousand frames and the quarter of a second.
        for (var frame = 0; frame < FramesPerLevel || (DateTime.UtcNow - began).TotalSeconds < SecondsPerLevel; frame++)
        {
            worst = Math.Max(worst, Table.Time(ShowLevel));
        }
        longest.Add(worst);
        if (longest.Count == Levels)
        {
            Exit();
        }
    }

    protected override void Dispose(bool disposing)
    {
        pictures.Dispose();
        host.Dispose();
        base.Dispose(disposing);
    }

    private void ShowLevel()
    {
        pictures.BeginFrame();
        var level = longest.Count;
        for (var i = 0; i < FacesPerLevel; i++)
        {
            // Level 3 starts at face 120, and the remainder wraps round at the end of the list.
            // The scale grows from 0.5 to 0.89 at the last level.
            Show(faces[(level * FacesPerLevel + i) % faces.Length], 0.5f + 0.01f * level);
        }
        // Each level adds one face at full size and keeps asking for the earlier ones. The last
        // level needs faces[39], so there must be at least 40 files.
        for (var i = 0; i <= level; i++)
        {
            Show(faces[i], 1);
        }

        void Show(Picture picture, float scale) => pictures.Get(picture, scale, scale);
    }
}
