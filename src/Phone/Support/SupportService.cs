using Engine;

namespace Phone;

/// <summary>The studio's support service: it has the help pages, counts who finds them useful, and keeps what players
/// write.</summary>
public sealed class SupportService
{
    private const string RequestsFile = "support-requests";
    private const string VotesFile = "help-votes";
    private const double SecondsToAnswer = 0.3;

    private static readonly AppValue<SupportService> Running = new(() => new SupportService());

    private readonly Dictionary<string, int> votes = Device.Current.Storage.Read<Dictionary<string, int>>(VotesFile);
    private volatile bool isReady;
    private volatile bool isStarting;

    public static SupportService Instance => Running.Value;

    /// <summary>What players can write about, by keys.</summary>
    public static IReadOnlyList<string> Topics => Content.topics;

    /// <summary>The help pages, once the app has reached the service.</summary>
    public IReadOnlyList<HelpCategory>? HelpPages => isReady ? Content.categories : null;

    /// <summary>Whether the app is on its way to the service.</summary>
    public bool IsStarting => isStarting;

    private static HelpCenter Content => Game.Current.Assets.Get<HelpCenter>();

    private static SupportSettings Settings => Device.Current.Settings.Support;

    private static bool IsOnline => Device.Current.Settings.Network.IsOnline;

    /// <summary>Connects the app, also after a failure.</summary>
    public void Start()
    {
        Device.Current.Calls.Add(nameof(SupportService), nameof(Start));
        if (isReady || isStarting)
        {
            return;
        }
        isStarting = true;
        if (Settings.Start != SupportStart.Starting)
        {
            Device.Current.Thread.Post(() =>
            {
                isReady = IsOnline && Settings.Start == SupportStart.Ready;
                isStarting = false;
            });
        }
    }

    public Task<SupportOutcome> CreateRequest(RequestWrapper wrapper)
    {
        Device.Current.Calls.Add(nameof(SupportService), nameof(CreateRequest), wrapper);
        return Device.Current.Thread.Answer(
            () =>
            {
                var outcome = IsOnline ? Settings.Request : SupportOutcome.Offline;
                return outcome != SupportOutcome.Sent || Keep(wrapper) ? outcome : SupportOutcome.Offline;
            },
            SecondsToAnswer);
    }

    /// <summary>How many more players have found an article useful than not.</summary>
    public int CountVotes(HelpArticle article) => article.vote_sum + GetVote(article);

    /// <summary>How the player has voted: 1, -1, or 0 for not at all.</summary>
    public int GetVote(HelpArticle article) => Math.Sign(votes.GetValueOrDefault(article.title));

    /// <summary>Takes the player's vote in place of an earlier one.</summary>
    public void Vote(HelpArticle article, int vote)
    {
        votes[article.title] = vote;
        Device.Current.Storage.Write(VotesFile, votes);
    }

    private static bool Keep(RequestWrapper wrapper)
    {
        var storage = Device.Current.Storage;
        var requests = storage.Read<List<RequestWrapper>>(RequestsFile);
        requests.Add(wrapper);
        return storage.Write(RequestsFile, requests);
    }
}
