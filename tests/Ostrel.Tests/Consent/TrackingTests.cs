/*
 * Checks when the player is asked about tracking and what listeners hear. On Android the manager
 * counts as answered and only reports Disabled; with the editor's provider it shows a popup, whose
 * buttons decide the status. Launch builds that second manager anew for each start of the game.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class TrackingTests
{
    [Fact]
    public void Android_players_are_not_asked()
    {
        using var game = new TestGame();
        var att = AttManager.Instance;
        List<AttStatus> heard = [];
        att.OnAttStatusChanged += heard.Add;
        att.OnAttShown += () => Assert.Fail("Nothing is shown");
        Assert.True(att.IsAttAnswered);
        att.TryShowPopup();
        Assert.Equal([AttStatus.Disabled], heard);
        Assert.Equal("AndroidAttProvider", att.ProviderVersion);
    }

    [Theory]
    [InlineData("ma_tracking_allow", AttStatus.Accepted)]
    [InlineData("ma_tracking_deny", AttStatus.Declined)]
    public void Where_the_platform_wants_it_the_question_comes_once(string button, AttStatus expected)
    {
        using var game = new TestGame();
        var (att, heard) = Launch();
        Assert.False(att.IsAttAnswered);
        att.TryShowPopup();
        game.Run(0.5);
        Assert.Equal(["shown"], heard);
        game.Tap(game.Game.Scenes.FindAll<Button>().Single(found => found.Object.Name == button));
        Assert.Equal(["shown", expected.ToString()], heard);
        Assert.True(att.IsAttAnswered);
        Assert.Empty(game.Game.Scenes.FindAll<EditorAttPopupView>());

        // After a restart no popup is shown and "Accepted" is heard whichever button was tapped
        // before, so this status does not tell the earlier answer.
        game.Restart();
        (att, heard) = Launch();
        att.TryShowPopup();
        Assert.Equal((true, "Accepted"), (att.IsAttAnswered, Assert.Single(heard)));
    }

    private static (AttManager Att, List<string> Heard) Launch()
    {
        Device.Current.Settings.Platform = Platform.Ios;
        // Built by hand, because AttManager.Instance comes with the Android provider in these
        // tests.
        var att = new AttManager(new EditorAttProvider());
        List<string> heard = [];
        // Both events go into one list, which makes their order visible.
        att.OnAttShown += () => heard.Add("shown");
        att.OnAttStatusChanged += status => heard.Add(status.ToString());
        return (att, heard);
    }
}
