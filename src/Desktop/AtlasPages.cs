using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Bounds = Microsoft.Xna.Framework.Rectangle;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>Packs small pictures into shared textures, so that many of them are drawn in one go. A large one gets a
/// texture of its own.</summary>
internal sealed class AtlasPages(GraphicsDevice device) : IDisposable
{
    private const int PageSize = 2048;
    private const int LargestShared = 640;

    /// <summary>Keeps neighbours from shining through at the edges.</summary>
    private const int Gap = 1;

    private readonly List<Page> pages = [];

    public sealed class Page(Texture2D texture)
    {
        public Texture2D Texture => texture;
        public int Pictures { get; set; }

        /// <summary>Pictures stand in rows; this is where the next one goes.</summary>
        public int X { get; set; }
        public int Y { get; set; }
        public int RowHeight { get; set; }
    }

    /// <summary>Where a picture lies: corner and extent from 0 to 1 of its page.</summary>
    public sealed record Place(AtlasPages Owner, Page Page, Vector2 Corner, Vector2 Extent)
    {
        public void Free() => Owner.Free(Page);
    }

    public Place Add(SKBitmap bitmap)
    {
        var (width, height) = (bitmap.Width, bitmap.Height);
        var page = width > LargestShared || height > LargestShared
            ? AddPage(width, height)
            : pages.Find(candidate => candidate.Texture.Width == PageSize && HasRoom(candidate, width, height))
                ?? AddPage(PageSize, PageSize);
        var area = new Bounds(page.X, page.Y, width, height);
        page.X += width + Gap;
        page.RowHeight = Math.Max(page.RowHeight, height + Gap);
        page.Pictures++;
        page.Texture.SetData(0, area, bitmap.Bytes, 0, width * height * 4);
        var size = new Vector2(page.Texture.Width, page.Texture.Height);
        return new Place(this, page, new Vector2(area.X, area.Y) / size, new Vector2(width, height) / size);
    }

    public void Dispose() => pages.ForEach(page => page.Texture.Dispose());

    private static bool HasRoom(Page page, int width, int height)
    {
        if (page.X + width > PageSize && page.Y + page.RowHeight + height <= PageSize)
        {
            page.Y += page.RowHeight;
            page.X = page.RowHeight = 0;
        }
        return page.X + width <= PageSize && page.Y + height <= PageSize;
    }

    private Page AddPage(int width, int height)
    {
        var page = new Page(new Texture2D(device, width, height, mipmap: false, SurfaceFormat.Color));
        pages.Add(page);
        return page;
    }

    /// <summary>A page is used again once all its pictures are gone.</summary>
    private void Free(Page page)
    {
        page.Pictures--;
        if (page.Pictures == 0)
        {
            page.Texture.Dispose();
            pages.Remove(page);
        }
    }
}
