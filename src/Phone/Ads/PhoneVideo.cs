/*
 * Shows a loaded advertisement at most once per load and reports how that went through Tell. Show
 * spends the load before it looks at the outcome, so even a refused attempt needs a new load.
 */
namespace Phone;

/// <summary>Advertisements that fill the display.</summary>
internal sealed class PhoneVideo(AdKind kind, Action<AdEvent> tell) : PhoneAd(kind, tell)
{
    /// <summary>Shows what is loaded, once; false when nothing opens.</summary>
    public bool Show()
    {
        var phone = Device.Current;
        var outcome = phone.Settings.Ads[Kind].Outcome;
        var opens = IsLoaded && CanBeSeen && !phone.Screen.Shows<FullScreenAd>();
        IsLoaded = false;
        // True with no screen and no event: the caller believes that the video opened.
        if (outcome == AdOutcome.NeverOpens)
        {
            return true;
        }
        if (opens)
        {
            // With NeverEnds the screen opens as usual, but Closed is held back.
            new FullScreenAd(Kind == AdKind.Rewarded, outcome == AdOutcome.NeverEnds ? TellAllButTheEnd : Tell).Open();
        }
        else
        {
            phone.Thread.Post(() => Tell(AdEvent.FailedToShow));
        }
        return opens;
    }

    private void TellAllButTheEnd(AdEvent what)
    {
        if (what != AdEvent.Closed)
        {
            Tell(what);
        }
    }
}
