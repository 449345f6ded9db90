/*
 * Checks how the Firebase services start on a simulated phone and what they send afterwards:
 * collection switches, logs, crash report keys, and the installation's token and id. Launch
 * prepares the phone in a hook ahead of the game's own, and the services then come up over the
 * following frames. Each test runs the game until the state it needs is reached, and reads the
 * recorded calls through Calls and LastKey or directly.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class FirebaseCoreTests
{
    /// <summary>
    /// Narrows the check of the start order to these services, as the phone records calls of other
    /// services in the same list.
    /// </summary>
    private static readonly string[] Services =
        ["FirebaseApp", "Crashlytics", "AnalyticsService", "RemoteConfigService", "InstallationService"];

    private static TestGame Launch(Action<PhoneSettings> prepare) => new(hooks:
        [new(StartPhase.CodeLoaded, () => prepare(Device.Current.Settings)), .. OstrelStart.Hooks]);

    private static IEnumerable<object?> Calls(string service, string name) => Device.Current.Calls.Named(name)
        .Where(call => call.Service == service).Select(call => call.Arguments[0]);

    /// <summary>
    /// Gives the value set last, or null if the key has not been set, which is how a test sees that
    /// a key is still missing.
    /// </summary>
    private static string? LastKey(string key) => Device.Current.Calls.Named("SetCustomKey")
        .LastOrDefault(call => key.Equals(call.Arguments[0]))?.Arguments[1] as string;

    /// <summary>
    /// The last column is the reason expected in the log, null for no message. A silent check ends
    /// with a timeout, so the start does not wait for it forever.
    /// </summary>
    [Theory]
    [InlineData(DependencyStatus.Available, null, null)]
    [InlineData(DependencyStatus.Unavailable, null, "Unavailable")]
    [InlineData(DependencyStatus.Throws, null, "The phone's parts cannot be checked")]
    [InlineData(DependencyStatus.Silent, null, "The operation has timed out.")]
    [InlineData(DependencyStatus.Available, "SetCollectionEnabled", null)]
    public void All_services_start_in_their_order_whatever_one_of_them_lacks(
        DependencyStatus dependencies, string? failingCall, string? problem)
    {
        using var game = Launch(phone =>
        {
            phone.Firebase.Dependencies = dependencies;
            phone.FailingCalls = failingCall is null ? [] : [failingCall];
        });
        Assert.False(FirebaseCore.Instance.IsReady);
        game.RunUntil(() => FirebaseInstallations.Instance.Id is not null);

        Assert.True(FirebaseCore.Instance.IsReady);
        string[] firstCalls =
        [
            "SetCollectionEnabled", "SetLogLevel", "CheckAndFixDependenciesAsync", "SetSignUpMethod", "SetDefaultsAsync",
            "GetTokenAsync", "GetIdAsync",
        ];
        // Distinct keeps the first appearance of each name, so later repeats do not matter and the
        // order of first calls is what is compared.
        Assert.Equal(
            firstCalls,
            Device.Current.Calls.All.Where(call => Services.Contains(call.Service)).Select(call => call.Name)
                .Where(firstCalls.Contains).Distinct());
        Assert.Equal(
            problem is null ? [] : [$"[Firebase Core] Could not resolve all Firebase dependencies: {problem}"],
            game.Messages.Select(message => message.Text).Where(text => text.StartsWith("[Firebase Core]")));
        // A dependency problem is logged as a message but not as an error; the failing
        // SetCollectionEnabled gives two errors.
        Assert.Equal(failingCall is null ? 0 : 2, game.Errors.Count);
    }

    /// <summary>
    /// With US both kinds of report are on at once, with JP analytics has to wait for consent, and
    /// with BR both wait.
    /// </summary>
    [Theory]
    [InlineData("US", true, true)]
    [InlineData("JP", false, true)]
    [InlineData("BR", false, false)]
    public void Reports_leave_the_phone_only_as_the_player_allows(
        string country, bool hasAnalyticsAtOnce, bool hasCrashReportsAtOnce)
    {
        using var game = Launch(phone => phone.Country = country);
        game.RunUntil(() => FirebaseAnalytics.Instance.IsReady);
        Assert.Equal([hasCrashReportsAtOnce], Calls("Crashlytics", "SetCollectionEnabled"));
        Assert.Equal(hasAnalyticsAtOnce, AnalyticsService.IsCollectionEnabled);

        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        ConsentManager.Instance.Ads.WithdrawConsent();
        Assert.True(AnalyticsService.IsCollectionEnabled);
        // Accepting adds a true only where collection was off, so the first two countries go from
        // true to false and BR goes false, true, false. Withdrawing the consent to ads ends crash
        // reports, while analytics stays on.
        Assert.Equal(
            hasCrashReportsAtOnce ? [true, false] : [false, true, false], Calls("Crashlytics", "SetCollectionEnabled"));
    }

    [Fact]
    public void What_is_said_before_the_start_still_arrives()
    {
        using var game = Launch(_ => { });
        // Neither task is awaited, as they cannot finish before the services run; the calls must
        // be held back and then arrive exactly once.
        FirebaseCrashlytics.Instance.LogAsync("early").FireAndForget();
        FirebaseAnalytics.Instance.LogEventAsync("early", [new("count", 1)]).FireAndForget();
        Assert.Empty(Calls("Crashlytics", "Log"));
        game.Run(0.2);
        Assert.Equal(["early"], Calls("Crashlytics", "Log"));
        Assert.Equal(["early"], Calls("AnalyticsService", "LogEvent"));
    }

    [Fact]
    public void Crash_reports_tell_the_network_the_focus_and_the_end()
    {
        using var game = Launch(phone => phone.Network.Kind = NetworkKind.Carrier);
        game.RunUntil(() => LastKey("kt-quit") is not null);
        // No focus key exists until the focus changes, whereas kt-quit is already False, so that
        // only a proper end turns it to True.
        Assert.Equal(("carrier", null, "False"), (LastKey("kt-network"), LastKey("kt-focus"), LastKey("kt-quit")));
        Device.Current.Settings.Network.Kind = NetworkKind.None;
        game.Game.SetFocus(false);
        game.Frame();
        Assert.Equal(("none", "False"), (LastKey("kt-network"), LastKey("kt-focus")));

        // Closing ends the game, so its last calls are read from the journal on disk. The quit key
        // must be the very last line.
        game.Close();
        var journal = File.ReadAllLines(Path.Combine(game.DataFolder, "phone", "journal.txt"));
        Assert.EndsWith("""  Crashlytics.SetCustomKey("kt-quit", "True")""", journal[^1]);
        // Leaves out the first letter to match both "Token" and "token", in names of calls as well
        // as in values.
        Assert.DoesNotContain(journal, line => line.Contains("oken"));
    }

    [Fact]
    public void An_installation_keeps_its_token_and_its_id()
    {
        using var game = Launch(_ => { });
        var first = Wait();
        Assert.Equal(32, first.Token!.Length);
        Assert.NotEqual(first.Token, first.Id);
        game.Restart();
        // Compares token and id as a pair after the restart, so a change in either one fails.
        Assert.Equal(first, Wait());

        (string? Token, string? Id) Wait()
        {
            var installation = FirebaseInstallations.Instance;
            // The id is asked for after the token, so once it is there the token can be read too.
            game.RunUntil(() => installation.Id is not null);
            return (installation.Token, installation.Id);
        }
    }

    /// <summary>
    /// Ten attempts are the limit: after 9 failures the tenth brings a token, after 10 the name is
    /// "EmptyToken". Empty answers count as answers, so a single attempt is enough there.
    /// </summary>
    [Theory]
    [InlineData(9, false, false)]
    [InlineData(10, false, true)]
    [InlineData(0, true, true)]
    public void A_token_that_does_not_come_has_a_name_too_and_time_without_a_network_does_not_count(
        int failures, bool areAnswersEmpty, bool isEmpty)
    {
        using var game = Launch(phone =>
        {
            (phone.Installations.Failures, phone.Installations.AreAnswersEmpty) = (failures, areAnswersEmpty);
            phone.Network.IsOnline = false;
        });
        var installation = FirebaseInstallations.Instance;
        List<string> told = [];
        installation.OnTokenReady += told.Add;
        installation.OnIdReady += told.Add;
        // Twenty seconds offline must cause no attempt, or the ten would be used up before the
        // network is back.
        game.Run(20);
        Assert.Empty(Device.Current.Calls.Named("GetTokenAsync"));

        Device.Current.Settings.Network.IsOnline = true;
        // With 9 failures this is 4.5 seconds, with 10 it is 5, and the token must still be
        // missing; two more seconds then bring both token and id.
        game.Run(failures * 0.5);
        Assert.Null(installation.Token);
        game.Run(2);
        // Each event is raised once, the token before the id, and the placeholder names are
        // announced like real ones.
        Assert.Equal([installation.Token!, installation.Id!], told);
        Assert.Equal((isEmpty, areAnswersEmpty), (installation.Token == "EmptyToken", installation.Id == "EmptyId"));
        // For 9, 10 and 0 failures this gives 10, 10 and 1 attempts.
        Assert.Equal(Math.Min(failures + 1, 10), Device.Current.Calls.Named("GetTokenAsync").Count);
        _ = game.Errors;
    }
}
