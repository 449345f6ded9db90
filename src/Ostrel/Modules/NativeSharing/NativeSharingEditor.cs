/*
 * Answers null for each network, so code that runs here must check a network before sharing.
 */
namespace Ostrel;

/// <summary>Knows no network.</summary>
public sealed class NativeSharingEditor : INativeSharing
{
    public IFacebookSharing? Facebook => null;
    public IMultimediaSharing? Twitter => null;
    public IWhatsAppSharing? WhatsApp => null;
    public IInstagramSharing? Instagram => null;
    public IMultimediaSharing? Messenger => null;
}
