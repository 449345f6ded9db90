/*
 * Builds each page alone for a returning player, lets it come to rest and presses through the last
 * running column that scrolls; a result of zero from PressAll fails.
 */
using Kit;
using Mahjong;

namespace PlayTests;

public class RowTests
{
    [Theory]
    [InlineData("gallery-controls")]
    [InlineData("gallery-rows")]
    [InlineData("settings")]
    [InlineData("settings-rows")]
    [InlineData("legal")]
    public void Every_row_of_a_page_can_be_tapped(string page)
    {
        using var game = new TestGame(() => SceneList.Create(page).Build(), ReturningPlayer.Hooks);
        game.Rest();
        var columns = game.Game.Scenes.FindAll<Column>().Where(column => column.IsRunning && column.Scroll is not null);
        Assert.NotEqual(0, game.PressAll(columns.Last().Scroll!));
    }
}
