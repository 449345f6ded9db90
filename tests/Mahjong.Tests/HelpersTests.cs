/*
 * Tests three small helpers that share no state: scrolling a list to one of its rows, sizing a
 * camera for a box, and the names of enum members in data.
 */
using System.Numerics;
using System.Text.Json.Serialization;
using Engine;
using Mahjong;

namespace MahjongTests;

public class HelpersTests
{
    private enum Season
    {
        Spring,
        [JsonPropertyName("autumn")]
        Fall,
    }

    [Fact]
    public void A_row_is_brought_to_the_top_of_its_list()
    {
        using var game = new TestGame(() =>
        {
            var view = UiRect.Create("View", new SceneObject("Screen").Add<Canvas>().Object);
            view.SizeDelta = new Vector2(400, 600);
            var list = UiRect.Create("List", view.Object);
            // The list hangs from the top edge of the view, so its anchored y is the distance
            // scrolled.
            list.AnchorMin = list.AnchorMax = list.Pivot = new Vector2(0.5f, 1);
            list.SizeDelta = new Vector2(400, 2000);
            for (var i = 0; i < 20; i++)
            {
                var row = UiRect.Create($"Row {i}", list.Object);
                row.AnchorMin = row.AnchorMax = new Vector2(0.5f, 1);
                row.Pivot = new Vector2(0.5f, 0);
                row.SizeDelta = new Vector2(400, 100);
                // The pivot is at the bottom edge of the row, so row i reaches from 100 * i down
                // to 100 * (i + 1) below the top of the list.
                row.AnchoredPosition = new Vector2(0, -100 * (i + 1));
            }
            view.Object.Add<ScrollView>(scroll => scroll.Content = list);
        });
        var scroll = game.Game.Scenes.Find<ScrollView>()!;
        // The top of row 7 lies 700 below the top of the list, so the list moves up by 700. That
        // is within the 1400 by which 2000 exceeds the view's 600.
        scroll.BringChildToViewport(scroll.Content.Object.Children[7].Rect!);
        Assert.Equal(new Vector2(0, 700), scroll.Content.AnchoredPosition);
    }

    [Theory]
    [InlineData(4, 8, 8.5f)]
    [InlineData(8, 4, 8.5f)]
    public void A_camera_is_sized_to_show_a_box(float width, float height, float size) =>
        Assert.Equal(size, ScreenHelper.CalculateOrthographicSize(new Rect(0, 0, width, height), 0.5f, 0.5f));

    /// <summary>
    /// The name in the attribute wins over the member's own; without an attribute the member's name
    /// is used.
    /// </summary>
    [Fact]
    public void Members_tell_their_name_in_data() =>
        Assert.Equal(["Spring", "autumn"], [Season.Spring.GetName(), Season.Fall.GetName()]);
}
