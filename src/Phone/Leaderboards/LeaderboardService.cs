/*
 * Keeps whether the player has signed in and which scores he has submitted, in one record that is
 * read from the phone's storage at the start and written back whole after each change. Requests
 * first go through FindFault, which weighs planned failures, the network and the sign-in, in that
 * order. The table of scores reads the player's best from here.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>Knows the player of the phone and his scores.</summary>
internal sealed class LeaderboardService
{
    private const string FileName = "leaderboards";

    private static readonly AppValue<LeaderboardService> Running = new(() => new LeaderboardService());

    private readonly Record record = Device.Current.Storage.Read<Record>(FileName);

    public static LeaderboardService Instance => Running.Value;

    private static LeaderboardSettings Settings => Device.Current.Settings.Leaderboards;

    /// <summary>Asks the player once, and then knows him.</summary>
    public void SignIn(Action<string?> answer)
    {
        // A player who is known gets no question, but can still hear of a fault, for instance when
        // the phone is offline. A null answer means that he is signed in.
        if (record.IsSignedIn || FindFault("signIn", needsPlayer: false) is not null)
        {
            answer(FindFault("signIn", needsPlayer: false));
            return;
        }
        Device.Current.Screen.Show(new PhoneQuestion(choice =>
        {
            // Only a choice of true signs him in. Anything else is stored as false, so the next
            // attempt asks again.
            record.IsSignedIn = choice == true;
            Store();
            answer(record.IsSignedIn ? null : "The player has not signed in");
        })
        {
            Text = Words.Get("ma_phone_leaderboard_question"),
            YesText = Words.Get("hv_button_yes"),
            NoText = Words.Get("hv_button_no"),
            IsAskedFor = true,
        });
    }

    /// <summary>Why a call cannot succeed now, if it cannot.</summary>
    public string? FindFault(string call, bool needsPlayer = true) =>
        Settings.Failures.GetValueOrDefault(call)
        ?? (!Device.Current.Settings.Network.IsOnline ? "No network"
            : needsPlayer && !record.IsSignedIn ? "Nobody is signed in"
            : null);

    public void Submit(string leaderboardId, long score)
    {
        if (FindFault("submitScore") is null)
        {
            // Keeps all scores and not just the best, because FindBest needs their times to look
            // at a shorter span.
            record.Scores.Add(new Score(leaderboardId, score, Game.Current.Clock.GetUtcNow()));
            Store();
        }
    }

    /// <summary>The player's best score of the last days, if he has one.</summary>
    public long? FindBest(string leaderboardId, double days)
    {
        // A span counts back from this moment and not from midnight: for 1 day at 15:00, scores
        // since 15:00 yesterday count.
        var start = Game.Current.Clock.GetUtcNow().UtcDateTime - TimeSpan.FromDays(days);
        // The cast to a nullable number makes Max return null when no score matches, where it
        // would otherwise throw.
        return record.Scores.Where(score => score.LeaderboardId == leaderboardId && score.Time.UtcDateTime > start)
            .Max(score => (long?)score.Points);
    }

    private void Store() => Device.Current.Storage.Write(FileName, record);

    private sealed class Record
    {
        public bool IsSignedIn { get; set; }
        public List<Score> Scores { get; init; } = [];
    }

    private sealed record Score(string LeaderboardId, long Points, DateTimeOffset Time);
}

[JavaName("com.hollin.android.leaderboards.GooglePlayServicesHelper")]
internal sealed class GooglePlayServicesHelper
{
    private static LeaderboardSettings Settings => Device.Current.Settings.Leaderboards;

    public static bool areGooglePlayServicesAvailable() => Settings.HasServices;

    public static void fixGooglePlayServicesAvailability(JavaProxy listener)
    {
        // Signing in is not required here, only a network and no planned failure of this name.
        if (LeaderboardService.Instance.FindFault(nameof(fixGooglePlayServicesAvailability), false) is { } fault)
        {
            listener.Answer("onGpsAvailabilityFailure", fault);
        }
        else
        {
            Settings.HasServices = true;
            listener.Answer("onGpsAvailabilitySuccess");
        }
    }
}
