using Engine;
using Phone;

namespace Ostrel;

public sealed class NativeSharingIos : INativeSharing
{
    public IFacebookSharing? Facebook => null;
    public IMultimediaSharing Twitter => field ??= new Network("Twitter");
    public IWhatsAppSharing WhatsApp => field ??= new Network("WhatsApp");
    public IInstagramSharing Instagram => field ??= new Network("Instagram");
    public IMultimediaSharing Messenger => field ??= new Network("Messenger") { TakesImages = false };

    private sealed class Network(string name) : IMultimediaSharing, IWhatsAppSharing, IInstagramSharing
    {
        public bool TakesImages { get; init; } = true;

        public void ShareMessage(string message, Action? onSuccess, Action? onCancel, Action? onFailure) =>
            ShareSheet.Open(new SharedContent(message) { Target = name }, result => (result switch
            {
                ShareResult.Shared => onSuccess,
                ShareResult.Error => onFailure,
                _ => onCancel,
            })?.Invoke());

        public void ShareImage(string imagePath) => ShareImage(imagePath, "");

        public void ShareImage(string imagePath, string message)
        {
            if (!TakesImages)
            {
                throw new NotImplementedException(
                    "Sharing images is not implemented, because it requires using swift code instead of Obj-C");
            }
            var picture = PixelPicture.Decode(File.ReadAllBytes(imagePath));
            ShareSheet.Open(new SharedContent(message) { Target = name, Picture = picture });
        }

        public void ShareVideo(string videoPath) => throw new NotImplementedException();
    }
}
