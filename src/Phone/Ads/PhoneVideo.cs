namespace Phone;

/// <summary>Advertisements that fill the display.</summary>
internal sealed class PhoneVideo(AdKind kind, Action<AdEvent> tell) : PhoneAd(kind, tell)
{
    /// <summary>Shows what is loaded, once; false when nothing opens.</summary>
    public bool Show()
    {
        var phone = Device.Current;
        var opens = IsLoaded && CanBeSeen && !phone.Screen.Shows<FullScreenAd>();
        IsLoaded = false;
        if (opens)
        {
            new FullScreenAd(Kind == AdKind.Rewarded, Tell).Open();
        }
        else
        {
            phone.Thread.Post(() => Tell(AdEvent.FailedToShow));
        }
        return opens;
    }
}
