using Engine;

namespace Phone;

/// <summary>All advertisements of one kind that MAX has for the app, by their ids.</summary>
public abstract class MaxAds
{
    private readonly MaxSdk sdk;
    private readonly string format;

    private protected MaxAds(MaxSdk sdk, AdKind kind, string format) =>
        (this.sdk, Kind, this.format) = (sdk, kind, format);

    /// <summary>What becomes of any of them, told on the main thread; only of revenue the phone's own thread
    /// tells.</summary>
    public event Action<MaxNews>? Happened;

    private protected AdKind Kind { get; }

    /// <summary>Asks for an advertisement. Before the service has started, the request waits for it.</summary>
    public void Load(string adUnitId)
    {
        Hear(nameof(Load), adUnitId);
        sdk.RunOnceStarted(() => Find(adUnitId)?.Load());
    }

    /// <summary>Hands the networks something that goes along with the requests for this advertisement.</summary>
    public void SetLocalExtraParameter(string adUnitId, string key, object value) =>
        Hear(nameof(SetLocalExtraParameter), adUnitId, key, value);

    /// <summary>The advertisement of this id, if the app has one.</summary>
    private protected abstract PhoneAd? Find(string adUnitId);

    private protected void Hear(string call, params object?[] arguments) =>
        Device.Current.Hear($"{nameof(MaxSdk)} {format}", call, arguments);

    /// <summary>Runs on the phone's thread.</summary>
    private protected void Tell(AdEvent what, string adUnitId, PhoneAd ad)
    {
        var news = new MaxNews(
            what, adUnitId, ad.Terms?.Adapter ?? "", format, ad.Terms?.Revenue ?? 0, ad.Failure);
        if (what != AdEvent.Impression)
        {
            Game.Current.Post(() => Deliver(news));
        }
    }

    private void Deliver(MaxNews news)
    {
        if (news.What == AdEvent.Paid)
        {
            Device.Current.Thread.Post(() => Game.Current.Log.Guard(Happened, news));
        }
        else
        {
            Game.Current.Log.Guard(Happened, news);
        }
    }
}
