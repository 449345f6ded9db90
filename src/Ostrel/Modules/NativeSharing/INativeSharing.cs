using Engine;

namespace Ostrel;

/// <summary>Shares straight into one network. A platform or a network may do without some of them.</summary>
public interface INativeSharing
{
    IFacebookSharing? Facebook { get; }
    IMultimediaSharing? Twitter { get; }
    IWhatsAppSharing? WhatsApp { get; }
    IInstagramSharing? Instagram { get; }
    IMultimediaSharing? Messenger { get; }
}

public interface IMessageSharing
{
    /// <summary>Android never tells what has come of it.</summary>
    void ShareMessage(string message, Action? onSuccess = null, Action? onCancel = null, Action? onFailure = null);
}

public interface IImageSharing
{
    void ShareImage(string imagePath);
}

public interface IImageWithMessageSharing
{
    void ShareImage(string imagePath, string message);
}

public interface IVideoSharing
{
    void ShareVideo(string videoPath);
}

/// <summary>No network that is known so far takes links alone.</summary>
public interface IUrlSharing
{
    void ShareUrl(string url);
}

public interface IMultimediaSharing : IMessageSharing, IImageSharing, IImageWithMessageSharing;

public interface IWhatsAppSharing : IMessageSharing, IImageSharing;

public interface IInstagramSharing : IImageWithMessageSharing, IVideoSharing;

/// <summary>A success brings the id of the post, an error its message. Both come on the phone's thread.</summary>
public interface IFacebookSharing
{
    void ShareLink(
        string url, Action<string>? onSuccess = null, Action? onCancel = null, Action<string>? onError = null);

    void ShareImage(
        Picture texture, Action<string>? onSuccess = null, Action? onCancel = null, Action<string>? onError = null);

    void ShareVideo(
        string videoPath, Action<string>? onSuccess = null, Action? onCancel = null, Action<string>? onError = null);
}
