namespace Phone;

/// <summary>
/// One place for advertisements in the app. It loads one after the other, shows them, and tells what becomes of them,
/// on the phone's own thread. What the networks have is chosen in <see cref="AdSettings"/>.
/// </summary>
internal abstract class PhoneAd(AdKind kind, Action<AdEvent> tell)
{
    /// <summary>How often a request that gets no answer looks whether it may have one after all.</summary>
    private const double SecondsBetweenLooks = 1;

    private volatile bool isLoading;
    private volatile bool isLoaded;

    public AdKind Kind => kind;

    public bool IsLoaded { get => isLoaded; protected set => isLoaded = value; }

    /// <summary>On what terms the last advertisement came; none before the first.</summary>
    public AdTerms? Terms { get; private set; }

    /// <summary>Why the last load failed.</summary>
    public string Failure { get; private set; } = "";

    protected bool IsDestroyed { get; private set; }

    /// <summary>As the settings are now, whatever they were when it loaded.</summary>
    protected bool CanBeSeen => Device.Current.Settings.Ads[kind].Outcome != AdOutcome.FailsToShow;

    /// <summary>Asks for an advertisement. Requests that come before the answer share it.</summary>
    public void Load()
    {
        if (!isLoading)
        {
            isLoading = true;
            Device.Current.Thread.Post(Answer, Device.Current.Settings.Ads[kind].LoadSeconds);
        }
    }

    /// <summary>The player taps it.</summary>
    public virtual void Click() => Device.Current.Thread.Post(() => tell(AdEvent.Clicked));

    /// <summary>Nothing loads any more. What fills the display stays until the player closes it.</summary>
    public virtual void Destroy()
    {
        IsDestroyed = true;
        IsLoaded = false;
    }

    protected void Tell(AdEvent what) => tell(what);

    /// <summary>Runs on the phone's thread.</summary>
    protected virtual void OnLoaded() => Tell(AdEvent.Loaded);

    private void Answer()
    {
        var phone = Device.Current;
        var terms = phone.Settings.Ads[kind];
        if (terms.Outcome == AdOutcome.NoAnswer && !IsDestroyed)
        {
            phone.Thread.Post(Answer, SecondsBetweenLooks);
            return;
        }
        isLoading = false;
        if (IsDestroyed)
        {
            return;
        }
        Failure = !phone.Settings.Network.IsOnline ? "The phone has no network"
            : terms.Outcome == AdOutcome.NoFill ? "No network has an advertisement"
            : "";
        if (Failure != "")
        {
            Tell(AdEvent.FailedToLoad);
            return;
        }
        Terms = terms;
        IsLoaded = true;
        OnLoaded();
    }
}

/// <summary>What an app hears of an advertisement, in this order.</summary>
public enum AdEvent
{
    Loaded,
    FailedToLoad,

    /// <summary>The app wanted to show it, but it does not open.</summary>
    FailedToShow,
    Opened,

    /// <summary>The player sees it.</summary>
    Impression,

    /// <summary>The impression has earned the app something.</summary>
    Paid,
    Clicked,

    /// <summary>The player has watched to the end.</summary>
    RewardEarned,
    Closed,
}
