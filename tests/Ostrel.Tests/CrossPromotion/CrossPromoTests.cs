/*
 * Checks which games are advertised, in what order they take turns and where their icons come
 * from. Most tests put a remote value in place through SetRemote and then build a provider that
 * reads it; the test of turns uses fixed lists instead. One game is started for each test and
 * ended by Dispose.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class CrossPromoTests : IDisposable
{
    private readonly TestGame game = new(hooks: OstrelStart.Hooks);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A list from the studio gives both choice and order: "a c" follows the config, though c comes
    /// first among the entries. Installed games move to the end. Unknown ids, ids in other case,
    /// com.hollin.tilehearth and entries without an id are left out. An empty or unreadable config
    /// lets the remaining games through in their own order.
    /// </summary>
    [Theory]
    [InlineData("""{ "a": true, "b": false, "c": true }""", "", "a c")]
    [InlineData("""{ "a": true, "b": false, "c": true }""", "a", "c a")]
    [InlineData("""{ "c": true, "x": true, "com.hollin.tilehearth": true, "": true, "B": true }""", "", "c")]
    [InlineData("{}", "c a", "b d c a")]
    [InlineData("[true]", "", "c b a d")]
    [InlineData("", "", "c b a d")]
    public void The_studio_chooses_the_games_and_those_the_player_has_come_last(
        string config, string installed, string expected)
    {
        SetRemote("cp_sorting_provider", config);
        // Splitting an empty text yields one empty id, not an empty list.
        Device.Current.Settings.Apps.InstalledApps = [.. installed.Split(' ')];
        GameEntry[] entries =
        [
            new() { Id = "c" }, new() { Id = "b" }, new() { Id = "com.hollin.tilehearth" }, new() { AppName = "No id" },
            new() { Id = "a" }, new() { Id = "d" }, new() { Id = "" },
        ];
        Assert.Equal(expected, Describe(new RemoteConfigSortingProvider(RemoteConfig.Instance).Sort(entries)));
    }

    [Fact]
    public void Games_take_turns_whatever_the_studio_changes_meanwhile()
    {
        var games = CrossPromo.CreateInstance();
        // Before the first initialization there is no entry to give, and null is returned instead
        // of an exception.
        Assert.Null(games.NextEntry());
        Initialize("a", "b", "c");
        Assert.Equal("a b c a b", Describe(Enumerable.Range(0, 5).Select(_ => games.NextEntry()!)));
        Initialize("d", "e", "f", "g");
        // The count of turns goes on when the list is replaced: after five turns the next of four
        // games is at index 5 % 4 = 1, which is "e" and not "d".
        Assert.Equal("e", games.NextEntry()!.Id);

        // The exception reaches the caller and the status turns to Error, but the list loaded
        // before stays in use.
        Assert.Throws<CrossPromoException>(() => games.Initialize(new Broken(), new InstalledAppsSortingProvider()));
        Assert.Equal((ModuleStatus.Error, "d e f g"), (games.Status, Describe(games.Entries)));
    }

    [Fact]
    public void The_shipped_games_are_those_of_the_remote_value_and_have_icons()
    {
        // Makes the built-in default the server's value too, so that both providers describe the
        // same games.
        SetRemote("CPv2", RemoteConfigDefaults.Instance!.Defaults["CPv2"]);
        var shipped = new LocalAssetResourceProvider(OstrelConfig.Instance).Entries;
        var remote = new RemoteConfigResourceProvider(RemoteConfig.Instance).Entries;
        Assert.All(shipped.Concat(remote), app => Assert.NotNull(app.Icon));
        // The shipped asset has one more entry than the remote value, at its end.
        Assert.Equal(remote.Select(Name), shipped.Select(Name).SkipLast(1));

        Device.Current.Settings.Platform = Platform.Ios;
        var others = new LocalAssetResourceProvider(OstrelConfig.Instance).Entries;
        Assert.All(others, app => Assert.NotNull(app.Icon));
        Assert.Equal(4, shipped.Select(Name).Except(others.Select(Name)).Count());

        // Tuples compare by value, so entries from different providers can be matched without
        // their icons.
        static (string?, string?, string?) Name(GameEntry app) => (app.Id, app.AppName, app.TrackId);
    }

    /// <summary>
    /// Null means refusal: a missing folder or icon name, a ".." in either and a leading slash are
    /// turned down. A well-formed name without a picture is no reason to refuse, and list items
    /// that are no objects are skipped.
    /// </summary>
    [Theory]
    [InlineData("""{ "Entries": [{ "Id": "a", "IconName": "app-kitewick" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "kit", "Entries": [{ "Id": "a" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "kit", "Entries": [{ "Id": "a", "IconName": "../kit/app-kitewick" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "kit/..", "Entries": [{ "Id": "a", "IconName": "kit/app-kitewick" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "/", "Entries": [{ "Id": "a", "IconName": "a" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "kit", "Entries": [{ "Id": "a", "IconName": "/a" }] }""", null)]
    [InlineData("""{ "ResourcesPath": "kit", "Entries": [null, 5, { "Id": "a", "IconName": "missing" }] }""", "a")]
    [InlineData("{}", "")]
    [InlineData("", "")]
    public void Icons_that_the_studio_names_are_among_the_shipped_pictures_or_refused(string config, string? expected)
    {
        SetRemote("CPv2", config);
        if (expected is not null)
        {
            var entries = new RemoteConfigResourceProvider(RemoteConfig.Instance).Entries;
            Assert.Equal(expected, Describe(entries));
            // An entry whose picture is not found stays in the list without an icon.
            Assert.All(entries, app => Assert.Null(app.Icon));
            return;
        }
        // The refusal comes from the constructor, so no provider with a bad path ever exists.
        var refusal = Assert.Throws<CrossPromoException>(() => new RemoteConfigResourceProvider(RemoteConfig.Instance));
        Assert.Equal("Error initializing RemoteConfigResourceProvider", refusal.Message);
    }

    private static void Initialize(params string[] ids) => new CrossPromo.Builder()
        .SetResourceProvider(new Fixed([.. ids.Select(id => new GameEntry { Id = id })]))
        .SetSortingProvider(new AsIsSortingProvider())
        .Initialize();

    private static string Describe(IEnumerable<GameEntry> apps) => string.Join(' ', apps.Select(app => app.Id));

    private static void SetRemote(string key, string value)
    {
        // The value must be set before the service takes over the server's values; set afterwards,
        // it would not be picked up by that call.
        Device.Current.Settings.RemoteConfig.RemoteValues[key] = value;
        RemoteConfigService.Instance.TakeServerValues();
    }

    private sealed record Fixed(IReadOnlyList<GameEntry> Entries) : IResourceProvider;

    /// <summary>
    /// Fails when its entries are read, not when it is created, so the error arises inside
    /// Initialize.
    /// </summary>
    private sealed class Broken : IResourceProvider
    {
        public IReadOnlyList<GameEntry> Entries => throw new CrossPromoException("No games");
    }
}
