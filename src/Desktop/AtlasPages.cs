using System.Buffers;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Bounds = Microsoft.Xna.Framework.Rectangle;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>Packs small pictures into shared textures, so that many of them are drawn in one go. A large one gets a
/// texture of its own. Nothing fills the place of a picture that has gone: a page from which most have gone is given
/// back as soon as its last ones are painted elsewhere.</summary>
internal sealed class AtlasPages(GraphicsDevice device) : IDisposable
{
    private const int PageSize = 2048;
    private const int LargestShared = 640;
    private const int BytesPerPixel = 4;

    private readonly List<Page> pages = [];

    /// <summary>A page that its last pictures should leave, if there is one. It takes no new ones.</summary>
    public Page? Sparse { get; private set; }

    /// <summary>What all pages take in the memory of the graphics card.</summary>
    public long Bytes => pages.Sum(page => (long)BytesPerPixel * page.Texture.Width * page.Texture.Height);

    public sealed class Page(Texture2D texture, bool isShared)
    {
        /// <summary>Pictures stand in rows; this is where the next one goes.</summary>
        private int x;
        private int y;
        private int rowHeight;

        /// <summary>Pixels of the pictures that are here.</summary>
        private int used;

        public Texture2D Texture => texture;
        public int Pictures { get; private set; }
        public bool IsSpare => isShared && Pictures == 0;

        /// <summary>Whether it has been filled by half at least, and little of that is left.</summary>
        public bool IsSparse => isShared && 2 * (y + rowHeight) > PageSize && 3 * used < (y + rowHeight) * PageSize;

        /// <summary>Empty pixels around each picture, which keep its neighbours, and what was there before, from shining
        /// through at the edges.</summary>
        public int Margin => isShared ? 1 : 0;

        public bool HasRoom(int width, int height)
        {
            if (x + width + 2 * Margin > PageSize && y + rowHeight + height + 2 * Margin <= PageSize)
            {
                y += rowHeight;
                x = rowHeight = 0;
            }
            return isShared && x + width + 2 * Margin <= PageSize && y + height + 2 * Margin <= PageSize;
        }

        public Bounds Add(int width, int height)
        {
            var area = new Bounds(x + Margin, y + Margin, width, height);
            // Neighbours share the margin between them.
            x += width + Margin;
            rowHeight = Math.Max(rowHeight, height + Margin);
            used += width * height;
            Pictures++;
            return area;
        }

        public void Remove(Bounds area)
        {
            used -= area.Width * area.Height;
            Pictures--;
            if (Pictures == 0)
            {
                x = y = rowHeight = 0;
            }
        }
    }

    /// <summary>Where a picture lies: corner and extent from 0 to 1 of its page.</summary>
    public sealed record Place(AtlasPages Owner, Page Page, Bounds Area, Vector2 Corner, Vector2 Extent)
    {
        public void Free() => Owner.Free(this);
    }

    public Place Add(SKBitmap bitmap)
    {
        var (width, height) = (bitmap.Width, bitmap.Height);
        var page = width > LargestShared || height > LargestShared
            ? AddPage(width, height, isShared: false)
            : pages.Find(candidate => candidate != Sparse && candidate.HasRoom(width, height))
                ?? AddPage(PageSize, PageSize, isShared: true);
        var area = page.Add(width, height);
        Upload(bitmap, page, area);
        var size = new Vector2(page.Texture.Width, page.Texture.Height);
        return new Place(this, page, area, new Vector2(area.X, area.Y) / size, new Vector2(width, height) / size);
    }

    public void Dispose() => pages.ForEach(page => page.Texture.Dispose());

    private static void Upload(SKBitmap bitmap, Page page, Bounds area)
    {
        area.Inflate(page.Margin, page.Margin);
        var size = BytesPerPixel * area.Width * area.Height;
        var pixels = ArrayPool<byte>.Shared.Rent(size);
        Array.Clear(pixels, 0, size);
        var picture = bitmap.GetPixelSpan();
        for (var row = 0; row < bitmap.Height; row++)
        {
            var start = BytesPerPixel * ((row + page.Margin) * area.Width + page.Margin);
            picture.Slice(row * bitmap.RowBytes, BytesPerPixel * bitmap.Width).CopyTo(pixels.AsSpan(start));
        }
        page.Texture.SetData(0, area, pixels, 0, size);
        ArrayPool<byte>.Shared.Return(pixels);
    }

    private Page AddPage(int width, int height, bool isShared)
    {
        var page = new Page(new Texture2D(device, width, height, mipmap: false, SurfaceFormat.Color), isShared);
        pages.Add(page);
        return page;
    }

    /// <summary>One empty page stays for the next pictures, since some drivers take long to make one.</summary>
    private void Free(Place place)
    {
        var page = place.Page;
        page.Remove(place.Area);
        if (page.Pictures == 0 && (!page.IsSpare || pages.Exists(other => other != page && other.IsSpare)))
        {
            page.Texture.Dispose();
            pages.Remove(page);
        }
        if (Sparse is null or { Pictures: 0 })
        {
            Sparse = pages.Find(candidate => candidate.IsSparse);
        }
    }
}
