/*
 * Checks gradient and pictures of the background by raising OnThemeSet, first before and then
 * after ChangeGameMode(true). The same theme leaves the classic gradient alone in the first case
 * and replaces it in the second.
 */
using Engine;
using Kit;
using Mahjong;

namespace PlayTests;

public class BackgroundTests
{
    [Fact]
    public void The_background_shows_the_theme_that_is_played_with_the_pictures_that_it_has()
    {
        using var game = PlayedGame.AtLevel(20);
        var (gradient, top, bottom) = PlayedGame.Find<GameBackgroundController>().background;
        var classic = gradient.Keys;
        var month = game.Data.GetMonthlyJourney().GetCurrentJourney();
        Show(month);
        Assert.Equal((classic, 1f, 1f), (gradient.Keys, top.Color.A, bottom.Color.A));

        game.Data.ChangeGameMode(true);
        Show(month);
        Assert.Equal(month.GetThemeAssets().backgroundGradient, gradient.Keys);

        // This look names a bottom picture but no top one, so the top must turn transparent while
        // the bottom stays opaque.
        Game.Current.Assets.Get<KitData>().themes["plain"] = new ThemeLook { bottom = "theme-moon-bottom" };
        Show(new BaseJourneyTheme { journeyId = "plain", themeAssets = new ThemeAssets { look = "plain" } });
        Assert.Equal((0f, 1f), (top.Color.A, bottom.Color.A));

        void Show(BaseJourneyTheme theme) => MahjongEventsManager.Get!.OnThemeSet(theme, game.Manager);
    }
}
