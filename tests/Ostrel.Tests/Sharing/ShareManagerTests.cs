/*
 * Checks the whole way of a shared text: from the remote configuration and the player's country to
 * an ordered list of apps, and on to the sheet the phone shows. Start puts the settings into the
 * prepare field and restarts the game, so that ShareManager is initialized with them. Tests then
 * call Share and answer through Sheet, whose target is null when the player may choose the app.
 * One test skips Start to see an uninitialized manager, and another drives the iOS networks
 * directly.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class ShareManagerTests : IDisposable
{
    private const string Messenger = "com.facebook.orca";
    private const string WhatsApp = "com.whatsapp";

    private readonly TestGame game;
    private Action prepare = () => { };

    /// <summary>
    /// The lambda reads the field at each start instead of capturing its value, so Start can swap
    /// the action and restart. The first start runs the empty action and leaves ShareManager
    /// uninitialized.
    /// </summary>
    public ShareManagerTests() => game = new TestGame(() => prepare(), OstrelStart.Hooks);

    /// <summary>
    /// Null both when nothing is open and when something other than a share sheet is on top.
    /// </summary>
    private static ShareSheet? Sheet => Device.Current.Screen.Top as ShareSheet;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Default lists put Messenger first for US and WhatsApp first for DE. A configured list
    /// replaces the default even if it is null or none of its entries can be used, and then the
    /// target is null. Entries may be numbers in text form: "1" selects WhatsApp. An empty
    /// configuration leaves the defaults in force.
    /// </summary>
    [Theory]
    [InlineData("US", "{}", $"{WhatsApp} {Messenger}", Messenger)]
    [InlineData("DE", "{}", $"{Messenger} {WhatsApp}", WhatsApp)]
    [InlineData("us", "{}", Messenger, Messenger)]
    [InlineData("US", "{}", "", null)]
    [InlineData("US", """{ "SharingAppPriorityUS": ["Facebook", null, "letter", "7"] }""", Messenger, null)]
    [InlineData("US", """{ "SharingAppPriorityUS": ["1"] }""", $"{Messenger} {WhatsApp}", WhatsApp)]
    [InlineData("US", """{ "SharingAppPriorityUS": null }""", Messenger, null)]
    [InlineData("US", "", Messenger, Messenger)]
    public void The_first_app_of_the_list_that_is_there_gets_the_text(
        string country, string config, string installed, string? target)
    {
        Start(config, installed, country);
        ShareManager.Instance.Share();
        Assert.Equal(target, Sheet!.Content.Target);
    }

    [Fact]
    public void What_was_not_shared_goes_to_the_next_app_and_then_to_one_of_the_players_choice()
    {
        Start("""{ "AppLink": "link", "SharingMessages": ["usual"] }""", $"{Messenger} {WhatsApp}", "DE");
        var heard = 0;
        ShareManager.Instance.Share(
            () =>
            {
                // The caller hears before any sheet is open, and only once: the count is still 1
                // after two further sheets.
                heard++;
                Assert.Null(Sheet);
            },
            "mine", "title", "subject");
        Assert.Equal((WhatsApp, "mine\n\nlink"), (Sheet!.Content.Target, Sheet.Text));
        Assert.NotNull(Sheet.Content.Picture);
        Device.Current.Settings.Sharing.Result = ShareResult.NotShared;
        Sheet.Close();
        // Only the first sheet carries the caller's text. The following ones fall back to the
        // configured message, and the last one also to the default title and subject.
        Assert.Equal((Messenger, "usual\n\nlink"), (Sheet!.Content.Target, Sheet.Text));
        // An unknown result counts as not shared, so the chain goes on to the sheet without a
        // target. Closing that one ends it.
        Device.Current.Settings.Sharing.Result = ShareResult.Unknown;
        Sheet.Send();
        Assert.Equal(
            (null, "Share Via", "Tile Hearth", "usual\n\nlink"),
            (Sheet!.Content.Target, Sheet.Content.Title, Sheet.Content.Subject, Sheet.Text));
        Sheet.Close();
        Assert.Null(Sheet);
        Assert.Equal(1, heard);

        Device.Current.Settings.Sharing.Result = ShareResult.Shared;
        ShareManager.Instance.Share();
        game.Frame();
        Assert.Contains("WhatsApp", game.Texts);
        // With the result Shared no further app is tried, although Messenger is installed too.
        Sheet!.Close();
        Assert.Null(Sheet);
    }

    /// <summary>
    /// An empty message falls back to a built-in sentence, and a key such as ma_share_message_2 is
    /// replaced by its text. The player's own text wins over both. The link follows after a blank
    /// line, and without a link nothing is added.
    /// </summary>
    [Theory]
    [InlineData("""{ "SharingMessages": [""], "AppLink": "link" }""", null, "Please check this app: \n\nlink")]
    [InlineData(
        """{ "SharingMessages": ["ma_share_message_2"] }""", null,
        "I bet you can't stop after one level of Tile Hearth!")]
    [InlineData("""{ "SharingMessages": ["usual"], "SharingPopupTitle": "ma_share_title" }""", "mine", "mine")]
    public void A_text_comes_from_the_player_or_from_the_studio(string config, string? custom, string text)
    {
        Start(config, installed: "");
        ShareManager.Instance.Share(customSharingMessage: custom);
        Assert.Equal(text, Sheet!.Text);
    }

    [Fact]
    public void A_game_can_bring_its_own_picture_and_settings()
    {
        Start("{}", Messenger);
        var picture = new PixelPicture(3, 2);
        // Settings applied after the start take effect at the next share: the empty list leaves no
        // target although Messenger is installed, and the link becomes "other".
        ShareManager.Instance.ApplyRemoteConfig("""{ "SharingAppPriorityUS": [], "AppLink": "other" }""");
        ShareManager.Instance.ShareWithCustomImage(picture, customSharingMessage: "mine");
        Assert.Equal((picture, null, "mine\n\nother"), (Sheet!.Content.Picture, Sheet.Content.Target, Sheet.Text));
    }

    [Fact]
    public void Without_sharing_only_the_caller_hears_of_it()
    {
        // Start is not called here, so there is no configuration. The callback must still run, or
        // a caller waiting for it would hang.
        var hasHeard = false;
        ShareManager.Instance.Share(() => hasHeard = true);
        Assert.True(hasHeard);
        Assert.Null(Sheet);
    }

    [Fact]
    public void On_the_other_phone_the_networks_tell_what_has_become_of_a_text()
    {
        Device.Current.Settings.Platform = Platform.Ios;
        // The implementation is chosen when it is created, so the platform has to be set first for
        // the cast to IosSharing to hold.
        ServiceLocator<INativeSharing>.Instance = NativeSharingFactory.CreateImplementation();
        var shared = new List<bool>();
        var heard = new List<string>();
        var network = (IosSharing)NativeSharing.WhatsApp!;
        network.OnPostSuccessful += () => heard.Add("successful");
        network.OnPostFailed += () => heard.Add("failed");
        network.OnPostCanceled += () => heard.Add("cancelled");
        foreach (var result in new[] { ShareResult.Shared, ShareResult.Error, ShareResult.NotShared })
        {
            Device.Current.Settings.Sharing.Result = result;
            SharePlatformFactory.Create().Share(SharingApp.whatsapp, "text", null, shared.Add);
            Sheet!.Send();
        }
        // The platform's callback knows only true or false, so an error and a cancellation look
        // alike there. The events of the network tell them apart.
        Assert.Equal([true, false, false], shared);
        Assert.Equal(["successful", "failed", "cancelled"], heard);

        ((TwitterSharing)NativeSharing.Twitter!).ShareGif("text", "https://gif", onCancel: () => heard.Add("no gif"));
        Assert.Equal(("Twitter", "text\n\nhttps://gif"), (Sheet!.Content.Target, Sheet.Text));
        // The result is still NotShared from the last round of the loop, so sending leads to
        // onCancel.
        Sheet.Send();
        Assert.Equal("no gif", heard[^1]);
    }

    private void Start(string config, string installed, string country = "US")
    {
        // The order matters: the remote value must be there before the service takes it over, and
        // that must happen before ShareManager is initialized.
        prepare = () =>
        {
            var settings = Device.Current.Settings;
            settings.Country = country;
            settings.Apps.InstalledApps = [.. installed.Split(' ')];
            settings.RemoteConfig.RemoteValues["SharingConfig"] = config;
            RemoteConfigService.Instance.TakeServerValues();
            ShareManager.Instance.Initialize(RemoteConfig.Instance);
        };
        game.Restart();
        game.RunUntil(() => ShareManager.Instance.Config is not null);
    }
}
