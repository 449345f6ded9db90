using System.Numerics;

namespace Phone;

/// <summary>What the phone shows over the app. <see cref="PhoneView"/> looks at <see cref="Top"/> each frame.</summary>
public sealed class PhoneScreen
{
    private readonly Lock gate = new();
    private readonly List<PhoneSheet> sheets = [];

    /// <summary>One of each kind, the latest.</summary>
    private readonly PhoneBanner?[] banners = new PhoneBanner?[2];

    /// <summary>The sheet that takes all input; the ones below wait for it to close.</summary>
    public PhoneSheet? Top
    {
        get
        {
            lock (gate)
            {
                return sheets.Count > 0 ? sheets[^1] : null;
            }
        }
    }

    /// <summary>Whether a sheet of this kind waits for the player, on top or below another.</summary>
    public bool Shows<T>() where T : PhoneSheet
    {
        lock (gate)
        {
            return sheets.Exists(sheet => sheet is T);
        }
    }

    /// <summary>The middle of the advertisement on a card, while there is one. The app goes on beside it.</summary>
    public Vector2? MediumRectangle => FindBanner(AdKind.Mrec) is { IsVisible: true } card ? card.Center : null;

    /// <summary>Whether there is an advertisement along an edge. The app goes on beside it.</summary>
    public bool HasBanner => FindBanner(AdKind.Footer) is { IsVisible: true };

    /// <summary>The one that the app wants to be seen, loaded or not.</summary>
    internal PhoneBanner? FindBanner(AdKind kind) => banners[(int)kind];

    internal void Show(PhoneBanner banner) => banners[(int)banner.Kind] = banner;

    internal void Hide(PhoneBanner banner)
    {
        if (FindBanner(banner.Kind) == banner)
        {
            banners[(int)banner.Kind] = null;
        }
    }

    internal void Show(PhoneSheet sheet)
    {
        lock (gate)
        {
            sheets.Add(sheet);
        }
    }

    internal void Close(PhoneSheet sheet)
    {
        lock (gate)
        {
            sheets.Remove(sheet);
        }
    }
}
