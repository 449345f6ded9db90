/*
 * Opens dialogs with two and with four buttons and taps each button in turn, checking the layout,
 * the action that ran and that no canvas is left.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class EditorUiDialogTests
{
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void Each_button_does_what_it_is_for_and_closes_the_notice(int count)
    {
        var clicked = -1;
        using var game = new TestGame();
        for (var choice = 0; choice < count; choice++)
        {
            EditorUiDialog.Alert("", "Say", [.. Enumerable.Range(0, count).Select(i => ($"b{i}", (Action?)(() => clicked = i)))]);
            game.Frame(2);
            var buttons = game.Game.Scenes.FindAll<Button>();
            Assert.Equal(count > 2, buttons[0].Object.Position.X == buttons[1].Object.Position.X);
            // FindAll yields the buttons in reverse: of four, choice 0 is at index 3.
            game.Tap(buttons[count - 1 - choice]);
            Assert.Equal(choice, clicked);
            Assert.Null(game.Game.Scenes.Find<Canvas>());
        }
    }
}
