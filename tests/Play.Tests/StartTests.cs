using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class StartTests
{
    private static TermsPanel Gate => Game.Current.Scenes.Find<TermsPanel>()!;

    private static TestGame Launch(
        Platform platform = Platform.Android, bool hasAccepted = true, Display? display = null) => new(
        () =>
        {
            Device.Current.Settings.Platform = platform;
            new StartScene().Build();
        },
        OstrelStart.Hooks.Where(hook => hasAccepted || hook.Run != ConsentManager.Initialize).ToArray(),
        change: setup => setup with { Display = display ?? setup.Display });

    [Fact]
    public void The_title_shows_for_two_seconds_while_the_library_starts_and_then_the_game_opens()
    {
        using var game = Launch();
        Assert.Equal(0, Gate.iPhoneImage.Color.A);
        game.Run(1.1);
        Assert.Equal(1, Gate.iPhoneImage.Color.A);
        var modules = OstrelInitializer.Instance!.AllModules.Values;
        Assert.Equal(22, modules.Count);
        Assert.All(modules, module =>
            Assert.Single(game.Messages, message => message.Text == $"{module.Name}: {module.GetStatus()}"));
        game.Run(0.85);
        Assert.NotNull(Gate);
        game.Run(0.15);
        Assert.Null(Gate);
        game.RunUntil(() => DataManager.Get!.CurrentOpenedLevel.HasValues());
    }

    [Fact]
    public void The_game_opens_even_if_the_library_cannot_start()
    {
        using var game = Launch(Platform.Editor);
        game.RunUntil(() => GameManager.Get is not null, atMost: 3);
        Assert.NotNull(OstrelInitializer.Instance!.Exception);
        Assert.NotEmpty(game.Errors);
    }

    [Fact]
    public void A_new_player_is_asked_first_and_only_then_can_the_question_be_tapped()
    {
        using var game = Launch(hasAccepted: false);
        var taps = 0;
        UiRect.Create("Accept", Gate.consentPanelView.Object).Stretch().Object.Add<Image>().Object.Add<Button>(
            button => button.Clicked += () => taps++);
        game.Run(1.5);
        game.Tap(Game.Current.Display.Size / 2);
        Assert.Equal(0, taps);
        game.Run(1);
        Assert.False(Gate.iPhoneBoard.IsActive || Gate.iPhoneImage.Object.IsActive);
        Assert.Equal(1, Gate.consentPanelCanvasGroup.Alpha);
        game.Tap(Game.Current.Display.Size / 2);
        Assert.Equal(1, taps);
        game.Run(5);
        Gate.consentPanelView.InvokeOnContinueLoading();
        ConsentManager.Initialize();
        game.RunUntil(() => GameManager.Get is not null, atMost: 1);
    }

    [Theory]
    [InlineData(1080, 1920, "phone")]
    [InlineData(1120, 2000, "tall")]
    [InlineData(1080, 2340, "tall")]
    [InlineData(1536, 2048, "tablet")]
    public void The_title_fits_the_display(int width, int height, string expected)
    {
        using var game = Launch(display: new Display(width, height));
        var boards = new Dictionary<string, SceneObject>
        {
            ["phone"] = Gate.iPhoneBoard,
            ["tall"] = Gate.iPhoneXBoard,
            ["tablet"] = Gate.iPadBoard,
        };
        var (name, board) = Assert.Single(boards, board => board.Value.IsActive);
        Assert.Equal(expected, name);
        var lowerLeft = Vector2.Transform(board.Rect!.Rect.Position, board.Rect.ToDisplay);
        Assert.True(lowerLeft is { X: < 1, Y: < 1 }, $"There is a gap at the edge: {lowerLeft}");
    }
}
