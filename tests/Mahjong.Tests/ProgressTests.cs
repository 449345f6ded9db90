using Mahjong;

namespace MahjongTests;

public class ProgressTests
{
    private static readonly LevelInformation First = new("theme-1", 0);

    [Fact]
    public void The_first_launch_opens_the_first_level_and_is_remembered()
    {
        using var play = new ProgressGame().Start();
        Assert.True(play.Data.firstLaunch);
        Assert.Equal(First, play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.Equal(1, play.Preferences.GetInt("first-launch"));

        play.Start();
        Assert.False(play.Data.firstLaunch);
        Assert.Equal(0, play.Preferences.GetInt("first-launch"));
    }
}
