/*
 * Follows a tester through the pages for analytics, remote values, publisher, custom events,
 * consent and the phone's own dialogs. Settings given to MenuGame are applied again at each start,
 * whereas changes to Device.Current.Settings act on the running launch. Remote values arrive after
 * the start, so tests that depend on them first wait for the status of RemoteConfig. What happened
 * is then read from the page's texts or from the calls that the simulated phone has recorded.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>What the pages tell of the studio's services, and what a tester gets done with them.</summary>
public sealed class ServicePagesTests
{
    /// <summary>
    /// The numbers follow the order of the event names in the test, and the last counts the user
    /// properties. If one service fails to start, nothing is sent to the others either, hence the
    /// zeros.
    /// </summary>
    [Theory]
    [InlineData(FacebookStart.Success, "Done Inited", new[] { 1, 360, 40, 40, 4, 6 })]
    [InlineData(FacebookStart.Failure, "InitializingError Inited", new[] { 0, 0, 0, 0, 0, 0 })]
    public void The_test_of_the_analytics_sends_every_event_if_all_services_have_started(
        FacebookStart start, string status, int[] sent)
    {
        using var game = new MenuGame(phone => phone.Facebook.Start = start);
        game.Open("Analytics");
        game.Use("Test Common Events");
        game.Run(1);
        Assert.Contains(status, game.Texts);
        var calls = Device.Current.Calls;
        string[] events = ["hv_item_use", "hv_ads", "hv_game", "hv_game_mode", "hv_iap"];
        Assert.Equal(sent,
            events.Select(name => calls.Named("LogEvent").Count(call => name.Equals(call.Arguments[0])))
                .Append(calls.Named("SetUserProperty").Count(call => $"{call.Arguments[0]}".StartsWith("hv_theme_"))));
    }

    [Fact]
    public void A_typed_event_is_sent_as_it_is_unless_the_tester_has_it_checked()
    {
        using var game = new MenuGame();
        game.Open("Firebase Analytics");
        game.Use("Log custom event");
        // Three empty answers leave the fields to their defaults, which send test_event.
        game.Answer("", "", "");
        SendWrongEvents();
        string[] sent = ["test_event", "wrong name", "test_30_params_event"];
        Assert.Equal(sent, SentEvents());

        // From here the name with a space and the event with 30 parameters are refused with an
        // error, so the list of sent events stays as it was.
        game.Use("Validate data");
        SendWrongEvents();
        Assert.Equal(sent, SentEvents());
        Assert.NotEmpty(game.Errors);

        void SendWrongEvents()
        {
            game.Use("Log custom event");
            game.Answer("wrong name", "p", "v");
            game.Use("Log event with 30 params");
        }

        // The game sends events of its own as well, so just the three names of this test are kept.
        static IEnumerable<object?> SentEvents() => Device.Current.Calls.Named("LogEvent")
            .Select(call => call.Arguments[0]).Where(name => name is "test_event" or "wrong name" or "test_30_params_event");
    }

    [Fact]
    public void The_remote_values_tell_their_source_and_how_the_last_fetch_went()
    {
        const string key = "BrindleData";
        using var game = new MenuGame(phone => phone.RemoteConfig.Fetch = RemoteConfigOutcome.Throttled);
        // The throttled fetch has to end first, or the page would not yet show its reason and the
        // default value would prove nothing.
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.FetchingError);
        game.Open("Remote Config");
        Assert.NotEmpty(game.Errors);
        Assert.Contains(game.Texts, text => text.Contains("FetchTime: NULL\nLastFetchFailureReason: Throttled"));
        game.Use(key);
        Assert.Contains(game.Texts, text => text.StartsWith("Source: Default\n\n{\n"));

        Device.Current.Settings.RemoteConfig.Fetch = RemoteConfigOutcome.Success;
        // A value that does not parse is shown as it came, where a JSON value is laid out over
        // several lines.
        Device.Current.Settings.RemoteConfig.RemoteValues[key] = "no JSON";
        // A remote key that the game does not know is told in one error and does not stop the
        // fetch.
        Device.Current.Settings.RemoteConfig.RemoteValues["forgotten"] = "";
        // Not awaited; the second that follows lets the fetch end.
        RemoteConfig.Instance.BringOnlineAsync();
        game.Run(1);
        // The fetch closes the opened value, so it has to be pressed again to show the new one.
        Assert.DoesNotContain(game.Texts, text => text.StartsWith("Source"));
        game.Use(key);
        Assert.Contains("Source: Remote\n\nno JSON", game.Texts);
        game.Use("Copy");
        Assert.Equal("no JSON", game.Game.Clipboard.Text);
        Assert.Single(game.Errors, error => error.Text.Contains("key forgotten"));
    }

    [Fact]
    public void The_publishers_page_tells_this_launch_from_the_next()
    {
        using var game = new MenuGame(phone => phone.RemoteConfig.RemoteValues["BrindleData"] =
            """{ "ShouldInitialize": false, "IsProd": true }""");
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.Fetched);
        game.Open("Brindle");
        // The fetched value already shows on the page, but this launch began without it and still
        // runs with its staging setup.
        Assert.Contains("Staging", game.Texts);
        Assert.Contains("ShouldInit: False\nIs Prod: True", game.Texts);
        // The next launch starts from the value fetched before, so ShouldInitialize is false from
        // the beginning.
        game.Restart();
        game.Open("Brindle");
        Assert.Contains("Brindle is not initialized", game.Texts);
        Assert.DoesNotContain("Staging", game.Texts);
    }

    [Fact]
    public void An_event_is_triggered_once_the_tester_has_moved_its_counter()
    {
        // The rule asks for at least 2 end screens, so the first press leaves it not triggered and
        // the second triggers it.
        using var game = new MenuGame(phone => phone.RemoteConfig.RemoteValues["custom_events_config"] = """
            { "Conditions": [
                { "Name": "second_round", "Limit": {}, "Conditions": [[{ "Metric": "EndGameScreen", "MinValue": 2 }]] }
            ] }
            """);
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.Fetched);
        game.Open("Custom Event Lib");
        game.Use("Add EndGame");
        game.Run(1);
        Assert.Contains(game.Texts, text => text.Contains("second_round Not Triggered"));
        game.Use("Add EndGame");
        game.Run(1);
        Assert.Contains(game.Texts, text => text.Contains("second_round Triggered"));
    }

    [Fact]
    public void Forgotten_answers_about_ads_are_asked_for_again_at_the_next_start()
    {
        // The country makes the phone ask for consent, and it is applied at each restart too, so
        // the form can come back.
        using var game = new MenuGame(phone => phone.Country = "DE");
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        game.RunUntil(() => Device.Current.Screen.Top is ConsentForm);
        ((ConsentForm)Device.Current.Screen.Top!).Allow();
        game.Restart();
        game.Open("UMP Consent");
        // The answer was kept over the restart, so no form is shown.
        Assert.Null(Device.Current.Screen.Top);
        game.Use("Can Request Ads");
        game.CloseAlert("Ads can be requested.");

        // Takes effect at once for requests, but the form itself comes back with the next start.
        game.Use("Remove Provider Prefs");
        game.Use("Can Request Ads");
        game.CloseAlert("Ads can not be requested.");
        game.Restart();
        game.RunUntil(() => Device.Current.Screen.Top is ConsentForm);
    }

    [Fact]
    public void Every_notice_is_answered_once_and_apps_are_found()
    {
        using var game = new MenuGame();
        game.Open("Native Popups");
        game.Use("Test 5 Notices");
        // One answer for each of the five notices; a notice that was answered twice or not at all
        // would spoil the result.
        for (var i = 0; i < 5; i++)
        {
            game.Answer("");
        }
        game.Run(1);
        Assert.Contains("SUCCESS", game.Texts);

        game.Open("Device Apps");
        // An installed app, a missing one and an empty name, which adds no line to the list.
        foreach (var app in new[] { "com.whatsapp", "com.none", "" })
        {
            game.Use("Poll Application");
            game.Answer(app);
        }
        game.Run(1);
        Assert.Contains("com.whatsapp installed\ncom.none not installed", game.Texts);
    }
}
