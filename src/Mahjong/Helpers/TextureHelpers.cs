using Engine;

namespace Mahjong;

public static class Texture2DHelper
{
    /// <summary>The picture itself when it has this format, else a copy that has it.</summary>
    public static PixelPicture ChangeFormat(PixelPicture texture, PixelFormat format) =>
        texture.Format == format ? texture : texture.ConvertTo(format);

    public static PixelPicture ScaleTexture(PixelPicture source, int targetWidth, int targetHeight) =>
        source.ScaleTo(targetWidth, targetHeight);

    public static void ReplaceTexturePart(
        PixelPicture baseTexture, PixelPicture replaceTexture, int offsetX, int offsetY) =>
        baseTexture.Replace(replaceTexture, offsetX, offsetY);
}

public static class Texture2dHelper
{
    /// <summary>What a camera shows, as pixels.</summary>
    public static PixelPicture RtToTexture2D(int width, int height, Camera camera) => camera.TakePicture(width, height);
}

public static class SpriteHelper
{
    /// <summary>The sprite itself when its picture has this format, else the same sprite of a copy that has
    /// it.</summary>
    public static Sprite ChangeTextureFormat(Sprite sprite, PixelFormat format) =>
        sprite.Picture is PixelPicture texture && texture.Format == format
            ? sprite
            : sprite with { Picture = Texture2DHelper.ChangeFormat(PixelPicture.Of(sprite.Picture), format) };
}

public static class TextureExtensions
{
    /// <summary>The pixels of any picture, to be read.</summary>
    public static PixelPicture DeCompress(this Picture source) => PixelPicture.Of(source);
}
