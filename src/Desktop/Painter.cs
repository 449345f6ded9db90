using System.Runtime.InteropServices;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Engine.Color;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>Draws the engine's list of quads into the window: the display scaled to fit, its backdrop carried on beside
/// it.</summary>
internal sealed class Painter : IDisposable
{
    /// <summary>Lies over the backdrop beside the display.</summary>
    private static readonly Color SideShade = new(30 / 255f, 14 / 255f, 28 / 255f, 0.45f);

    /// <summary>Falls from the display's edges onto what is beside it, and ends so many display pixels away.</summary>
    private static readonly Color EdgeShadow = new(20 / 255f, 8 / 255f, 20 / 255f, 0.3f);
    private const float EdgeShadowWidth = 80;

    private const int SideOverlap = 1;
    private const int VerticesPerQuad = 4;
    private const int MostQuadsPerDraw = short.MaxValue / VerticesPerQuad;

    /// <summary>A quad is two triangles.</summary>
    private static readonly short[] CornersPerQuad = [0, 1, 2, 2, 1, 3];

    /// <summary>A short halt annoys less than a button that vanishes while its other face is painted.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.25);

    private readonly GraphicsDevice device;
    private readonly SpriteEffect effect;
    private readonly Texture2D white;
    private readonly short[] indices = new short[MostQuadsPerDraw * CornersPerQuad.Length];
    private readonly RasterizerState clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    private readonly ShownFrame shown = new();
    private Vertex[] vertices = new Vertex[1024 * VerticesPerQuad];
    private int count;
    private Texture2D? texture;
    private Rectangle clip;

    public Painter(GraphicsDevice device, Log log)
    {
        this.device = device;
        Pictures = new PictureCache(device, log);
        effect = new SpriteEffect(device);
        white = new Texture2D(device, 1, 1);
        white.SetData([Microsoft.Xna.Framework.Color.White]);
        for (var index = 0; index < indices.Length; index++)
        {
            var (quad, corner) = Math.DivRem(index, CornersPerQuad.Length);
            indices[index] = (short)(quad * VerticesPerQuad + CornersPerQuad[corner]);
        }
        // The driver builds its programs with the first quad: better now, while the first pictures are being read.
        Add(new Quad { IsInSight = true }, new View(Vector2.Zero, Vector2.One), new Rectangle(0, 0, 1, 1));
        Flush();
    }

    /// <summary>A corner. Its colour may be brighter than white, so it is not kept in bytes.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex : IVertexType
    {
        private static readonly VertexDeclaration Declaration = new(
            new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
            new VertexElement(12, VertexElementFormat.Vector4, VertexElementUsage.Color, 0),
            new VertexElement(28, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

        public Vector3 Position;
        public Vector4 Color;
        public Vector2 Part;

        readonly VertexDeclaration IVertexType.VertexDeclaration => Declaration;
    }

    /// <summary>The pictures as they are drawn.</summary>
    public PictureCache Pictures { get; }

    /// <summary>Whether some pictures are still missing.</summary>
    public bool IsBusy => Pictures.IsBusy;

    /// <summary>Whether the last frame showed every picture at its best.</summary>
    public bool IsSharp => Pictures.IsSharp;

    private Vector2 TargetSize => device.GetRenderTargets() is [{ RenderTarget: Texture2D into }, ..]
        ? new Vector2(into.Width, into.Height)
        : new Vector2(device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);

    /// <summary>The part of the target that shows the display.</summary>
    public static (Vector2 Corner, float Scale) Fit(Display display, Vector2 target)
    {
        var scale = MathF.Min(target.X / display.Width, target.Y / display.Height);
        return ((target - display.Size * scale) / 2, scale);
    }

    /// <summary>Whether drawing this would only repeat what was drawn last.</summary>
    public bool HasDrawn(DrawList list, Vector2 offset) => IsSharp && shown.Equals(list, TargetSize, offset);

    /// <param name="offset">Moves the whole picture, in display pixels.</param>
    /// <returns>Whether it had to wait for pictures that show for the first time.</returns>
    public bool Draw(DrawList list, Display display, Vector2 offset)
    {
        DrawOnce(list, display, offset);
        var hasWaited = Pictures.AwaitMissing(Patience);
        if (hasWaited)
        {
            DrawOnce(list, display, offset);
        }
        shown.Keep(list, TargetSize, offset);
        return hasWaited;
    }

    public void Dispose()
    {
        Pictures.Dispose();
        effect.Dispose();
        white.Dispose();
        clipped.Dispose();
    }

    /// <summary>Moves the display by less than anyone can see, so that none of its edges runs through the middle of pixels:
    /// it depends on the graphics card which of those it fills.</summary>
    private static (Vector2 Corner, float Scale) FitOffMiddles(Display display, Vector2 target)
    {
        var (corner, scale) = Fit(display, target);
        return (corner + new Vector2(1 / 64f), scale);
    }

    private void DrawOnce(DrawList list, Display display, Vector2 offset)
    {
        var size = TargetSize;
        Pictures.BeginFrame();
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = clipped;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        effect.TransformMatrix = Matrix.Identity;

        var (corner, scale) = FitOffMiddles(display, size);
        var whole = new Rectangle(0, 0, (int)size.X, (int)size.Y);
        if (MathF.Max(corner.X, corner.Y) >= 1)
        {
            DrawSides(list, display, size, whole);
            ShadeSides(display, size);
        }
        var view = new View(
            new Vector2(corner.X + offset.X * scale, size.Y - corner.Y - offset.Y * scale), new Vector2(scale, -scale));
        foreach (ref readonly var quad in list.Quads)
        {
            Add(quad, view, view.Clip(list.Clips[quad.Clip], whole));
        }
        Flush();
    }

    /// <summary>Turns display pixels, y up, into pixels of the target, y down.</summary>
    private readonly record struct View(Vector2 Origin, Vector2 Scale)
    {
        public Vector2 Place(Vector2 point) => Origin + point * Scale;

        public Rectangle Clip(Rect area, Rectangle whole)
        {
            var a = Place(new Vector2(area.XMin, area.YMin));
            var b = Place(new Vector2(area.XMax, area.YMax));
            var min = Vector2.Min(a, b);
            var max = Vector2.Max(a, b);
            var x = (int)MathF.Round(min.X);
            var y = (int)MathF.Round(min.Y);
            return Rectangle.Intersect(
                whole, new Rectangle(x, y, (int)MathF.Round(max.X) - x, (int)MathF.Round(max.Y) - y));
        }
    }

    /// <summary>Carries the backdrop on as between mirrors, to the left and right or above and below.</summary>
    private void DrawSides(DrawList list, Display display, Vector2 size, Rectangle whole)
    {
        var (corner, scale) = FitOffMiddles(display, size);
        var along = corner.X > corner.Y ? Vector2.UnitX : Vector2.UnitY;
        var origin = new Vector2(corner.X, size.Y - corner.Y);
        var turned = new Vector2(scale, -scale);
        var mirrored = turned * (Vector2.One - 2 * along);
        // The copies overlap, since their outermost pixels may be covered in part only.
        var edge = along * SideOverlap / scale;
        var area = new Rect(edge.X, edge.Y, display.Width - 2 * edge.X, display.Height - 2 * edge.Y);
        var step = Vector2.Dot(along, area.Size) * scale;
        for (var copy = 1; (copy - 1) * step < Vector2.Dot(along, corner); copy++)
        {
            var isMirrored = copy % 2 == 1;
            var start = origin + (isMirrored ? along * display.Size * turned : Vector2.Zero);
            foreach (var side in (ReadOnlySpan<int>)[-copy, copy])
            {
                var view = new View(start + side * step * along, isMirrored ? mirrored : turned);
                var clipped = view.Clip(area, whole);
                foreach (ref readonly var quad in list.Quads)
                {
                    if (quad.IsBackdrop)
                    {
                        Add(quad, view, clipped);
                    }
                }
            }
        }
    }

    private void ShadeSides(Display display, Vector2 size)
    {
        var (corner, scale) = FitOffMiddles(display, size);
        var (along, across) = corner.X > corner.Y ? (Vector2.UnitX, Vector2.UnitY) : (Vector2.UnitY, Vector2.UnitX);
        AddShade(Vector2.Zero, size * across, size * along, SideShade, SideShade);
        var shadow = along * EdgeShadowWidth * scale;
        AddShade(corner * along, size * across, -shadow, EdgeShadow, EdgeShadow.WithAlpha(0));
        AddShade((size - corner) * along, size * across, shadow, EdgeShadow, EdgeShadow.WithAlpha(0));

        void AddShade(Vector2 origin, Vector2 side, Vector2 way, Color from, Color to) => Add(
            new Quad { Origin = origin, Across = side, Up = way, Bottom = from, Top = to, IsInSight = true },
            new View(Vector2.Zero, Vector2.One), new Rectangle(0, 0, (int)size.X, (int)size.Y));
    }

    private void Add(in Quad quad, in View view, Rectangle area)
    {
        if (area.Width <= 0 || area.Height <= 0)
        {
            return;
        }
        var painted = new PaintedPicture(white, Vector2.Zero, Vector2.One);
        if (quad.Picture is { } picture)
        {
            var scale = MathF.Abs(view.Scale.X);
            if (Pictures.Get(picture, quad.Density * scale, scale, quad.IsInSight) is not { } found)
            {
                return;
            }
            painted = found;
        }
        if (!quad.IsInSight)
        {
            return;
        }
        if (painted.Texture != texture || area != clip || count == MostQuadsPerDraw * VerticesPerQuad)
        {
            Flush();
            texture = painted.Texture;
            clip = area;
        }
        if (count == vertices.Length)
        {
            Array.Resize(ref vertices, count * 2);
        }
        var origin = view.Place(quad.Origin);
        if (quad.Picture is TextPicture)
        {
            // Letters are only sharp when their pixels fall on those of the window.
            var top = view.Place(quad.Origin + quad.Up);
            origin += new Vector2(MathF.Round(top.X) - top.X, MathF.Round(top.Y) - top.Y);
        }
        var across = quad.Across * view.Scale;
        var up = quad.Up * view.Scale;
        var min = painted.Corner + quad.PartMin * painted.Extent;
        var max = painted.Corner + quad.PartMax * painted.Extent;
        Put(origin, quad.Bottom, new Vector2(min.X, max.Y));
        Put(origin + up, quad.Top, min);
        Put(origin + across, quad.Bottom, max);
        Put(origin + across + up, quad.Top, new Vector2(max.X, min.Y));
    }

    private void Put(Vector2 place, Color color, Vector2 part) => vertices[count++] = new Vertex
    {
        Position = new Vector3(place.X, place.Y, 0),
        Color = new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A),
        Part = part,
    };

    private void Flush()
    {
        if (count > 0)
        {
            device.ScissorRectangle = clip;
            effect.CurrentTechnique.Passes[0].Apply();
            device.Textures[0] = texture;
            device.DrawUserIndexedPrimitives(
                PrimitiveType.TriangleList, vertices, 0, count, indices, 0, count / VerticesPerQuad * 2);
        }
        count = 0;
    }
}
