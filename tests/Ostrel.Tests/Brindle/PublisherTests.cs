/*
 * Checks what the publisher's module sends to its server and when it runs at all. Tests raise
 * events on the EventManager or change remote values, and Hear then runs the game until the
 * batches passed to TakeEvents contain what is expected. The module takes its mode from the
 * Android configuration, and its server from what an earlier launch has stored. Remote values that
 * arrive during a launch therefore show their effect after a restart.
 */
using System.Text.Json.Nodes;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class PublisherTests
{
    /// <summary>
    /// The mode is set before the library's hooks run, since they start the module that depends on
    /// it.
    /// </summary>
    private static TestGame Launch(BrindleMode mode = BrindleMode.General, string? dataFolder = null) => new(
        hooks:
        [
            new(StartPhase.CodeLoaded, () => AppDeclinationManager.Android!.BrindleMode = mode),
            .. OstrelStart.Hooks,
        ],
        dataFolder: dataFolder);

    /// <summary>The values of the next events of this name, after so many seconds.</summary>
    private static string[] Hear(TestGame game, string name, int count = 1)
    {
        // Events go out in batches, so the game runs until enough have arrived. All found are
        // returned, not just `count`, and a surplus event fails the comparison.
        game.RunUntil(() => Find().Length >= count);
        return Find();

        // The second argument is JSON with one array for each event name under `events`; batches
        // without this name drop out. The first two values of each event are skipped and the rest
        // joined by spaces in their order.
        string[] Find() => Device.Current.Calls.Named("TakeEvents")
            .Select(call => JsonNode.Parse((string)call.Arguments[1]!)!["events"]![name]?.AsArray())
            .OfType<JsonArray>().SelectMany(events => events)
            .Select(sent => string.Join(' ', sent!.AsObject().Skip(2).Select(value => value.Value))).ToArray();
    }

    [Fact]
    public void The_publisher_hears_of_rounds_campaigns_and_what_advertisements_earn()
    {
        using var game = Launch();
        var hub = EventManager.Instance;
        // The clock moves by 2 and then by 1.5 seconds, which the events show as 2000 and 1500
        // milliseconds. Afterwards it goes back an hour, and what follows must still be sent.
        game.Calendar.Now += TimeSpan.FromSeconds(2);
        hub.EmitGameRoundStarted("classic");
        game.Calendar.Now += TimeSpan.FromSeconds(1.5);
        hub.EmitGameRoundFinished("classic", 30);
        game.Calendar.Now -= TimeSpan.FromHours(1);
        // The advertisement events carry a thousandth of the amount, so 2500 becomes 2.5 and 1
        // becomes 0.001, while `ad_revenue` repeats it unchanged. A medium rectangle counts as
        // `native`, and a rewarded video has an event of its own.
        hub.EmitAdPaidEvent(HVAdType.Banner, 2500, "USD", "a");
        hub.EmitAdPaidEvent(HVAdType.MediumRect, 1, "USD", "b");
        hub.EmitAdPaidEvent(HVAdType.Interstitial, 8000, "USD", "c");
        hub.EmitAdPaidEvent(HVAdType.RewardedVideo, 15000, "USD", "d");
        hub.EmitAttributionEventSent("network", "campaign");

        Assert.Equal(["classic 0 2000"], Hear(game, "match_start"));
        Assert.Equal(["classic 0 30 1500"], Hear(game, "match"));
        Assert.Equal(["a banner 2.5", "b native 0.001", "c interstitial 8"], Hear(game, "interstitial", 3));
        Assert.Equal(["d default 15"], Hear(game, "rewarded_video"));
        Assert.Equal(
            ["Banner USD 2500 a 0", "MediumRect USD 1 b 0", "Interstitial USD 8000 c 0", "RewardedVideo USD 15000 d 0"],
            Hear(game, "ad_revenue", 4));
        Assert.Equal(["campaign network"], Hear(game, "attribution"));
        // Nobody says here who has chosen the advertisements.
        Assert.All(game.Errors, error => Assert.Contains("'Mediation'", error.Text));
    }

    [Fact]
    public void A_purchase_is_told_with_the_family_of_its_product()
    {
        using var game = Launch();
        var hub = EventManager.Instance;
        // Bought before a store is set, so there are no assortments to look in, and the event says
        // so in place of a family.
        Buy("early");
        ServiceLocator<IStore>.SetInstance(new FakeStore());
        // One item makes a product `coins`, three make it a `pack`. `both` is listed as a product
        // and as a subscription, and the subscription wins. `missing` is found nowhere and becomes
        // `unknown`.
        foreach (var product in new[] { "one", "three", "linked", "both", "missing" })
        {
            Buy(product);
        }
        Assert.Equal(
            [
                "t 0 USD 3.49 assortments were null early store 3.49 (hidden) (hidden) s t",
                "t 0 USD 3.49 coins one store 3.49 (hidden) (hidden) s t",
                "t 0 USD 3.49 pack three store 3.49 (hidden) (hidden) s t",
                "t 0 USD 3.49 subscription linked store 3.49 (hidden) (hidden) s t",
                "t 0 USD 3.49 subscription both store 3.49 (hidden) (hidden) s t",
                "t 0 USD 3.49 unknown missing store 3.49 (hidden) (hidden) s t",
            ],
            Hear(game, "in_app_purchase", 6));
        // The unknown product is also reported as an exception. RunUntil waits for that report, so
        // the test cannot pass without it.
        game.RunUntil(() => Device.Current.Calls.Named(nameof(Crashlytics.LogException))
            .Any(call => call.ToString().Contains("No product with product id missing")));

        // The purchases differ in the product alone. Its two receipt texts must not appear in the
        // event, where `(hidden)` stands twice.
        void Buy(string product) =>
            hub.EmitOnProductPurchased(new Purchase("e", 3.49m, product, "s", "USD", "receipt", "receipt", "t"));
    }

    /// <summary>
    /// An empty object means production, whereas an empty or damaged text means staging; the
    /// damaged one also leaves an error. A null server means that the module must not start.
    /// </summary>
    [Theory]
    [InlineData("""{ "ShouldInitialize": true, "IsProd": false }""", "staging")]
    [InlineData("""{}""", "production")]
    [InlineData("""{ "ShouldInitialize": false }""", null)]
    [InlineData("", "staging")]
    [InlineData("damaged", "staging")]
    public void The_studio_chooses_the_server_of_the_next_launch(string remoteValue, string? server)
    {
        using var game = Launch();
        // Until now the opposite held.
        DataCache.SaveInt("BrindleInitializeKey", server is null ? 1 : 0);
        DataCache.SaveInt("BrindleEnvironmentKey", server == "production" ? 0 : 1);
        Device.Current.Settings.RemoteConfig.RemoteValues[BrindleData.RemoteConfigKey] = remoteValue;
        // The launch under way stays on staging, whatever has just been saved.
        Assert.Equal(BrindleEnvironment.Staging, BrindleOstrelInitializer.Environment);
        var isFetched = false;
        // The handler is added before the fetch is asked for, so the event cannot be missed.
        RemoteConfig.Instance.OnConfigFetched += () => isFetched = true;
        game.RunUntil(() => RemoteConfig.Instance.IsReady);
        RemoteConfig.Instance.BringOnlineAsync();
        game.RunUntil(() => isFetched);
        game.Run(0.2);
        // Even a value that forbids the start does not stop the module in this launch; it counts
        // from the next one.
        Assert.True(BrindleOstrelInitializer.IsInitialized);
        _ = game.Errors;

        game.Restart();
        game.Run(10);
        // With no server there is nothing to wait for, and the ten seconds above are the time in
        // which a wrong call would show.
        game.RunUntil(() => server is null || Device.Current.Calls.Named("TakeEvents").Count > 0);
        Assert.Equal(server is not null, BrindleOstrelInitializer.IsInitialized);
        Assert.All(Device.Current.Calls.Named("TakeEvents"), call => Assert.Equal(server, call.Arguments[0]));
        Assert.Equal(remoteValue == "damaged", game.Errors.Count > 0);
    }

    [Fact]
    public void An_app_that_the_publisher_has_no_part_in_stays_silent()
    {
        using var game = Launch(BrindleMode.None);
        game.Run(10);
        Assert.False(BrindleOstrelInitializer.IsInitialized);
        Assert.Empty(Device.Current.Calls.Named("POST"));
    }

    /// <summary>
    /// An empty value becomes `default`. Quotes are removed only as a pair: `"calm"` gives `calm`,
    /// while a single quote stays as it is.
    /// </summary>
    [Theory]
    [InlineData("", "default")]
    [InlineData("\"", "\"")]
    [InlineData("\"calm\"", "calm")]
    public void The_test_group_is_told_once_the_remote_values_are_known(string value, string expected)
    {
        using var game = Launch();
        Device.Current.Settings.RemoteConfig.RemoteValues["ab_test_name"] = value;
        RemoteConfigService.Instance.TakeServerValues();
        Assert.Equal([$"{expected} 0"], Hear(game, "client_init_extended"));
    }

    /// <summary>
    /// Holds one product for each case of the purchase test. `both` is a subscription in the first
    /// assortment and a product in the second, so looking at one assortment at a time would depend
    /// on their order.
    /// </summary>
    private sealed class FakeStore : IStore
    {
        public IEnumerable<Assortment>? Assortments =>
        [
            new()
            {
                Products = [new() { ProductId = "one", Items = [new()] }],
                Subscriptions = ["both"],
                LinkedSubscriptions = [["other", "linked"]],
            },
            new()
            {
                Products =
                [
                    new() { ProductId = "both", Items = [new()] },
                    new() { ProductId = "three", Items = [new(), new(), new()] },
                ],
            },
        ];

        public IEnumerable<PriceList>? PriceLists => [];

        public bool HasMadeAtLeastOnePurchase => false;

        public void Purchase(string productId) { }

        public bool Purchase(PriceEntry item) => false;
    }
}
