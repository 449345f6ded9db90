using System.Numerics;

namespace Engine;

/// <summary>From where a partly filled image grows.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>From the top around the centre, like the hand of a clock.</summary>
    Clockwise,
}

/// <summary>Shows a sprite in its rectangle, or a plain colour without one. A sprite with corners that keep their size
/// is stretched between them.</summary>
public class Image : Graphic
{
    private float fillAmount = 1;
    private PartialPicture? sector;

    public Sprite? Sprite { get; set; }

    /// <summary>Fits the sprite into the rectangle in its own proportions.</summary>
    public bool PreservesAspect { get; set; }

    /// <summary>Size of the corners that a stretched sprite keeps, as a share of their natural size.</summary>
    public float CornerScale { get; set; } = 1;

    /// <summary>Shows the sprite without its colours.</summary>
    public bool IsGrey { get; set; }

    /// <summary>How much of the image shows, 0 to 1. A sprite that keeps its corners becomes shorter, with whole
    /// corners as soon as anything shows; any other one is cut off.</summary>
    public float FillAmount { get => fillAmount; set => fillAmount = Math.Clamp(value, 0, 1); }

    public FillFrom FillFrom { get; set; }

    protected internal override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        var color = Color * tint;
        var area = Rect.Rect;
        if (color.A <= 0 || fillAmount <= 0 || area.Width <= 0 || area.Height <= 0)
        {
            return;
        }
        if (Sprite is not { } sprite)
        {
            list.Add(null, GetFilled(area, default), toDisplay, color);
            return;
        }
        if (PreservesAspect)
        {
            var size = sprite.Size * MathF.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
            area = Engine.Rect.FromCorners(area.Center - size / 2, area.Center + size / 2);
        }
        var picture = IsGrey ? sprite.Picture.Grey : sprite.Picture;
        if (fillAmount < 1 && FillFrom == FillFrom.Clockwise)
        {
            if (sector?.Original != picture)
            {
                sector = new PartialPicture(picture);
            }
            sector.Show(fillAmount);
            picture = sector;
        }
        else if (fillAmount < 1 && sprite.Slice is { } slice)
        {
            area = GetFilled(area, slice.Sum - sprite.Bleed.Sum);
        }
        else if (fillAmount < 1)
        {
            list.Crop = GetCrop(GetFilled(area, default));
        }
        list.Add(sprite, area, toDisplay, color, CornerScale, picture);
        list.Crop = null;
    }

    /// <summary>Cuts at the edge that moves, and keeps what the sprite shows beyond the others.</summary>
    private Rect GetCrop(Rect filled)
    {
        const float beyond = 1000;
        var min = filled.Position - new Vector2(beyond);
        var max = filled.Position + filled.Size + new Vector2(beyond);
        switch (FillFrom)
        {
            case FillFrom.Left:
                max.X = filled.XMax;
                break;
            case FillFrom.Right:
                min.X = filled.XMin;
                break;
            case FillFrom.Bottom:
                max.Y = filled.YMax;
                break;
            case FillFrom.Top:
                min.Y = filled.YMin;
                break;
        }
        return Engine.Rect.FromCorners(min, max);
    }

    /// <summary>The part of the area that is filled, never smaller than <paramref name="least"/>.</summary>
    private Rect GetFilled(Rect area, Vector2 least)
    {
        var size = Vector2.Min(area.Size, Vector2.Max(least, area.Size * fillAmount));
        return FillFrom switch
        {
            FillFrom.Left => area with { Width = size.X },
            FillFrom.Right => area with { X = area.XMax - size.X, Width = size.X },
            FillFrom.Bottom => area with { Height = size.Y },
            FillFrom.Top => area with { Y = area.YMax - size.Y, Height = size.Y },
            _ => area,
        };
    }
}
