using System.Numerics;
using Engine;

namespace Phone;

/// <summary>Advertisements beside the app's own screens: a strip or a card. Loaded while hidden, they stay
/// hidden.</summary>
internal sealed class PhoneBanner(AdKind kind, Action<AdEvent> tell) : PhoneAd(kind, tell)
{
    public const int FooterHeightInDp = 50;
    private static readonly Vector2 CardInDp = new(300, 250);

    private bool isOnTop;
    private Vector2? place;

    /// <summary>Whether the player has yet to see what was loaded last. Only the phone's thread knows.</summary>
    private bool isNew;

    /// <summary>Whether there is anything to see.</summary>
    public bool IsVisible => IsLoaded && CanBeSeen;

    /// <summary>In pixels of the display.</summary>
    public Vector2 Size => Kind == AdKind.Footer
        ? new Vector2(Display.Width, FooterHeightInDp * Display.PixelsPerDp)
        : CardInDp * Display.PixelsPerDp;

    /// <summary>The middle, a point of the display.</summary>
    public Vector2 Center => place ?? new Vector2(
        Display.Width / 2f, isOnTop ? Display.SafeArea.YMax - Size.Y / 2 : Display.SafeArea.YMin + Size.Y / 2);

    private static Display Display => Game.Current.Display;

    public void Show()
    {
        var phone = Device.Current;
        phone.Screen.Show(this);
        phone.Thread.Post(CountImpression);
    }

    public void Hide() => Device.Current.Screen.Hide(this);

    /// <summary>What the tap leads to opens and is closed at once.</summary>
    public override void Click()
    {
        base.Click();
        Device.Current.Thread.Post(() =>
        {
            Tell(AdEvent.Opened);
            Tell(AdEvent.Closed);
        });
    }

    public override void Destroy()
    {
        Hide();
        base.Destroy();
    }

    public void PutOnTop() => (isOnTop, place) = (true, null);

    public void PutOnBottom() => (isOnTop, place) = (false, null);

    /// <param name="x">Pixels from the display's left edge.</param>
    /// <param name="y">Pixels from the display's upper edge.</param>
    public void PutAt(float x, float y) => place = new Vector2(x + Size.X / 2, Display.Height - y - Size.Y / 2);

    protected override void OnLoaded()
    {
        isNew = true;
        base.OnLoaded();
        CountImpression();
    }

    /// <summary>Each advertisement counts once, as soon as it can be seen.</summary>
    private void CountImpression()
    {
        if (isNew && IsVisible && Device.Current.Screen.FindBanner(Kind) == this)
        {
            isNew = false;
            Tell(AdEvent.Impression);
            Tell(AdEvent.Paid);
        }
    }
}

/// <summary>How high the strip will be, before there is one.</summary>
[JavaName("com.ostrel.FooterAdDefaultHeight")]
public static class FooterAdDefaultHeight
{
    public static int GetFooterAdDefaultHeightInDp() => PhoneBanner.FooterHeightInDp;

    /// <summary>The same on iOS.</summary>
    public static int natGetFooterDefaultHeightInDp() => GetFooterAdDefaultHeightInDp();
}
