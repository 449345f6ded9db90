using Engine;

namespace Ostrel;

/// <summary>A file that is there or on its way. Routines wait for it with <see cref="UntilFinished"/>.</summary>
public class WebResourceLoader : IDisposable
{
    public WebResourceLoader()
    {
    }

    public WebResourceLoader(byte[]? content) => Finish(content);

    public bool Finished { get; private set; }

    /// <summary>Whether there is any content.</summary>
    public bool Success { get; private set; }

    public bool Fail => !Success;

    public byte[]? Content { get; private set; }

    public Wait UntilFinished => Wait.Until(CheckFinished);

    public void Finish(byte[]? content)
    {
        Content = content;
        Finished = true;
        Success = content is { Length: > 0 };
    }

    public Picture? CreateTexture2D() => CreateTexture2D(Content);

    public Sprite? CreateSprite() => CreateSprite(Content);

    /// <summary>The PNG or JPEG picture in these bytes, or null when they hold none.</summary>
    public static Picture? CreateTexture2D(byte[]? content) => PixelPicture.Decode(content);

    public static Sprite? CreateSprite(byte[]? content) => CreateTexture2D(content)?.ToSprite();

    public virtual void Dispose()
    {
        Content = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>Asked once a frame while a routine waits.</summary>
    protected virtual bool CheckFinished() => true;
}
