/*
 * Shows screens with a medium rectangle advertisement on several display sizes and checks that the
 * advertisement lies wholly on the display and overlaps no running button of the frontmost open
 * panel. AreaOf brings both into display coordinates, where they can be compared.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class DisplayTests
{
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1080, 1920)]
    [InlineData(1080, 2400)]
    [InlineData(1536, 2048)]
    public void Advertisements_lie_on_the_display_and_cover_no_button(int width, int height)
    {
        var display = new DisplaySettings { Width = width, Height = height }.Create();
        foreach (var screen in new[] { "restart", "power-up", "extra-slot", "results", "chest-offer" })
        {
            using var game = new TestGame(
                () => SceneList.Create(screen).Build(), ReturningPlayer.Hooks,
                change: setup => setup with { Display = display });
            game.RunUntil(() => Device.Current.Screen.MediumRectangle is not null);
            game.Rest();
            var ad = AreaOf(game.Game.Scenes.FindAll<Image>().Single(image => image.Object.Name == "Advertisement"));
            // Cutting the area to the display changes it as soon as one edge sticks out.
            Assert.Equal(ad, ad.Intersect(new Rect(0, 0, width, height)));
            // The open panel with the highest canvas order lies in front; buttons of panels behind
            // it are not examined.
            var inFront = game.Game.Scenes.FindAll<BasePanel>().Where(panel => panel.isPanelOpen)
                .MaxBy(panel => panel.Object.Rect!.Canvas!.Root.Order)!;
            var buttons = inFront.Object.GetAll<Button>().Where(button => button.IsRunning).ToList();
            // Assert.All passes on an empty list, so a panel without buttons has to fail here.
            Assert.NotEmpty(buttons);
            // An area that merely touches the advertisement has an intersection of zero width or
            // height, which is allowed.
            Assert.All(buttons, button => Assert.False(
                AreaOf(button).Intersect(ad) is { Width: > 0, Height: > 0 }, $"{screen}: {button.Object.Name}"));
        }
    }

    private static Rect AreaOf(Component component)
    {
        var rect = component.Object.Rect!;
        return Rect.FromCorners(
            Vector2.Transform(rect.Rect.Position, rect.ToDisplay),
            Vector2.Transform(rect.Rect.Position + rect.Size, rect.ToDisplay));
    }
}
