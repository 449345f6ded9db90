/*
 * Checks pictures by the colour of four pixels, one in the middle of each quarter. One test lets
 * the camera paint a small world into a picture, the other scales, combines, encodes and decodes
 * plain pictures. Both compare through Quarters, and Plain supplies the single-coloured surfaces,
 * for the world's squares too.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace EngineTests;

public class PictureTests
{
    private static readonly Color Red = Color.Parse("#ff0000");
    private static readonly Color Blue = Color.Parse("#0000ff");

    /// <summary>The left half of the view is blue, the upper right quarter red; a screen lies in front of it.</summary>
    [Fact]
    public void A_camera_takes_a_picture_of_the_world_alone()
    {
        using var game = new TestGame(() =>
        {
            var view = new SceneObject("Camera") { Position = new Vector3(0, 0, -10) }.Add<Camera>().ViewSize;
            AddSquare(-view.X / 4, 0, view.X / 2, view.Y, Blue);
            AddSquare(view.X / 4, view.Y / 4, view.X / 2, view.Y / 2, Red);
            // Stretched over the whole screen, this image would show in all four quarters if the
            // picture took in the canvas.
            UiRect.Create("Cover", new SceneObject("Screen").Add<Canvas>().Object).Stretch().Object.Add<Image>();
        });
        var picture = Camera.Main!.TakePicture(40, 80);
        Assert.Equal((40, 80), (picture.Width, picture.Height));
        Assert.Equal([Blue, Red, Blue, Color.Clear with { R = 0, G = 0, B = 0 }], Quarters(picture));
    }

    [Fact]
    public void Pixels_can_be_read_scaled_replaced_and_written()
    {
        var red = PixelPicture.Of(new Plain(Red)).ScaleTo(20, 20);
        var picture = PixelPicture.Of(new Plain(Blue)).ScaleTo(40, 40);
        var version = picture.Version;
        // The red picture of 20 by 20 lands on x 20 to 39 and y 0 to 19. That is the upper right
        // quarter, as y counts down from the top.
        picture.Replace(red, 20, 0);
        Assert.Equal([Blue, Red, Blue, Blue], Quarters(picture));
        Assert.True(picture.Version > version);

        var file = PixelPicture.Decode(picture.ConvertTo(PixelFormat.Opaque).Encode())!;
        Assert.Equal(Quarters(picture), Quarters(file));
        // Null, no bytes and bytes that hold no picture give null instead of an exception.
        Assert.All<byte[]?>([null, [], [1, 2, 3]], noPicture => Assert.Null(PixelPicture.Decode(noPicture)));
    }

    /// <summary>The middles of the quarters: the upper left one, the upper right one, then the lower ones.</summary>
    private static Color[] Quarters(PixelPicture picture)
    {
        // A picture of 40 by 80 is read at (10, 20), (30, 20), (10, 60) and (30, 60), far from the
        // edges where colours meet.
        var (x, y) = (picture.Width / 4, picture.Height / 4);
        return
        [
            picture.GetPixel(x, y), picture.GetPixel(3 * x, y),
            picture.GetPixel(x, 3 * y), picture.GetPixel(3 * x, 3 * y),
        ];
    }

    /// <summary>
    /// The position is the middle of the square. Its sprite is white, so that the drawer's colour
    /// comes out as it is.
    /// </summary>
    private static void AddSquare(float x, float y, float width, float height, Color color) =>
        new SceneObject("Square") { Position = new Vector3(x, y, 0) }.Add<SpriteDrawer>(drawer =>
        {
            drawer.Sprite = new Sprite("white", new Plain(Color.White));
            drawer.Size = new Vector2(width, height);
            drawer.Color = color;
        });

    private sealed class Plain(Color color) : Picture
    {
        public override Vector2 Size => new(8);

        /// <summary>
        /// The first six digits are red, green and blue; without digits for alpha SKColor.Parse
        /// gives an opaque colour.
        /// </summary>
        public override void Paint(SKCanvas canvas) => canvas.Clear(SKColor.Parse(color.ToHex()[..6]));
    }
}
