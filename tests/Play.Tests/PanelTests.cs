/*
 * Tests opening, closing and pausing on small panels made by Build, without the rest of the game.
 * Buttons and panel callbacks write to one shared list, so its order shows what happened before
 * what. Short runs interrupt an animation, and runs of 0.3 seconds outlast it.
 */
using System.Numerics;
using Engine;
using Kit;
using Mahjong;
using AnimationType = Mahjong.BasePanel.AnimationType;

namespace PlayTests;

public class PanelTests
{
    private const float ShadeAlpha = 0.6f;

    /// <summary>
    /// Starts empty for each case, since xUnit creates a new instance of the class for every one.
    /// </summary>
    private readonly List<string> heard = [];
    /// <summary>
    /// Build overwrites this and the next field, so after several calls they refer to the buttons
    /// made last.
    /// </summary>
    private Button button = null!;
    private Button behind = null!;

    /// <summary>
    /// Derived from the enum, so a new kind of animation is tested without a change here.
    /// </summary>
    public static TheoryData<AnimationType> Kinds => new(Enum.GetValues<AnimationType>());

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_panel_opens_answers_and_closes_as_often_as_one_likes(AnimationType kind)
    {
        PanelWithBackground panel = null!;
        using var game = new TestGame(() => panel = Build(kind));
        game.Frame(2);
        // The resting place before the first opening. Both rounds compare with it, so a panel that
        // drifts a little each time is caught.
        var place = panel.container.LocalPosition;
        for (var i = 0; i < 2; i++)
        {
            heard.Clear();
            game.Tap(behind);
            // Records whether the button could already be used when the callback ran: it could
            // not, for any kind.
            panel.ShowPanel(callback: () => heard.Add($"opened, answers: {button.CanInteract}"));
            game.Tap(button);
            game.Run(0.3);
            game.Tap(button);
            // Without an animation the panel is ready at once and hears both taps. With one, the
            // tap made right after ShowPanel is lost and only the tap after 0.3 seconds counts.
            Assert.Equal(
                kind == AnimationType.None
                    ? ["behind", "opened, answers: False", "button", "button"]
                    : ["behind", "opened, answers: False", "button"],
                heard);
            Assert.True(panel.isPanelOpen);
            Assert.Equal(ShadeAlpha, panel.background.Color.A);
            AssertAtRest();

            heard.Clear();
            game.Tap(behind);
            panel.HidePanel(() => heard.Add("closed"));
            // A closing panel no longer answers, not even in the moment after the call.
            game.Tap(button);
            game.Run(0.3);
            Assert.Equal(["closed"], heard);
            Assert.False(panel.isPanelOpen);
            Assert.False(panel.background.Object.IsActive);
            AssertAtRest();
        }

        void AssertAtRest()
        {
            Assert.Equal(place, panel.container.LocalPosition);
            Assert.Equal(Vector3.One, panel.container.LocalScale);
        }
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void The_last_call_counts_when_openings_and_closings_overlap(AnimationType kind)
    {
        PanelWithBackground panel = null!;
        using var game = new TestGame(() => panel = Build(kind));
        game.Frame(2);
        panel.ShowPanel(callback: () => heard.Add("opened"));
        game.Run(0.1);
        // Each call comes 0.1 seconds after the one before and reverses it. No callback is lost or
        // repeated, and the panel ends up as the last call wants it.
        panel.HidePanel(() => heard.Add("closed"));
        game.Run(0.1);
        panel.ShowPanel(callback: () => heard.Add("opened"));
        game.Run(0.3);
        game.Tap(button);
        Assert.Equal(["opened", "closed", "opened", "button"], heard);
        Assert.Equal(Vector3.One, panel.container.LocalScale);

        // A popup that its own closing opens again.
        panel.HidePanel(() => panel.ShowPanel());
        // Leaves time for the closing and for the opening that its callback starts.
        game.Run(0.5);
        Assert.True(panel.isPanelOpen);
        Assert.Equal(ShadeAlpha, panel.background.Color.A);
        game.Tap(button);
        Assert.Equal("button", heard[^1]);
        // Four entries from before and one tap; the opening from the callback was given nothing to
        // log.
        Assert.Equal(5, heard.Count);
    }

    [Fact]
    public void Time_stands_still_until_the_last_pausing_panel_has_closed()
    {
        PanelWithBackground first = null!, second = null!, message = null!;
        using var game = new TestGame(() =>
        {
            first = Build(AnimationType.Scale, pauses: true);
            second = Build(AnimationType.SlideUp, pauses: true);
            message = Build(AnimationType.Scale);
        });
        game.Frame(2);
        first.ShowPanel();
        // Time stops with the call itself, before any frame has run.
        Assert.Equal(0, game.Game.Time.Scale);
        first.HidePanel(() => second.ShowPanel());
        // Every frame is checked, because a single one with running time between the two panels
        // would go unnoticed at the end.
        for (var i = 0; i < 60; i++)
        {
            game.Frame();
            Assert.Equal(0, game.Game.Time.Scale);
        }
        // A panel that does not pause must leave the time scale alone, both when it opens and when
        // it closes.
        message.ShowPanel();
        game.Run(0.3);
        Assert.True(message.isPanelOpen);
        message.HidePanel();
        second.HidePanel();
        // Time is still stopped midway through the closing and runs again only when that is over.
        game.Run(0.1);
        Assert.Equal(0, game.Game.Time.Scale);
        game.Run(0.2);
        Assert.Equal(1, game.Game.Time.Scale);

        first.ShowPanel();
        // A panel destroyed while open must also give up its hold on time, or the game would stay
        // frozen.
        first.Object.Destroy();
        game.Frame();
        Assert.Equal(1, game.Game.Time.Scale);
    }

    [Fact]
    public void The_window_carries_on_the_scenery_of_a_panel_but_no_shade()
    {
        PanelWithBackground panel = null!;
        using var game = new TestGame(() => panel = Build(AnimationType.Scale));
        game.Frame(2);
        panel.ShowPanel();
        game.Run(0.3);
        // The plain shade is drawn but is not marked as backdrop.
        Assert.Empty(CarriedOn());

        panel.background.Show("frost");
        game.Frame();
        var scenery = CarriedOn().Length;
        Assert.True(scenery > 1);
        panel.background.ShowBehindLevels("frost", fadeSeconds: 1);
        game.Frame(2);
        // During the fade the old and the new scenery are drawn together: with 4 quads each, 5 to
        // 8 would be accepted.
        Assert.InRange(CarriedOn().Length, scenery + 1, 2 * scenery);

        Quad[] CarriedOn() => [.. game.Game.Drawing.List.Quads.ToArray().Where(quad => quad.IsBackdrop)];
    }

    private PanelWithBackground Build(AnimationType kind, bool pauses = false)
    {
        var screen = new SceneObject("Behind").Add<Canvas>();
        // Far from the panel's button, which reaches only 150 by 50 units from the centre, so a
        // tap on one cannot hit the other.
        behind = AddButton(screen.Object, new Vector2(-400, -800), "behind");
        return PanelTemplate.Build<PanelWithBackground>(kind.ToString(), ScreenLayer.Panels, panel =>
        {
            panel.openAnimation = kind;
            panel.pauseGameOnOpen = pauses;
            panel.background.Color = Color.Black.WithAlpha(ShadeAlpha);
            button = AddButton(panel.container, Vector2.Zero, "button");
        });
    }

    private Button AddButton(SceneObject parent, Vector2 place, string name)
    {
        var rect = UiRect.Create(name, parent).Place(new Vector2(0.5f), new Vector2(300, 100), place);
        rect.Object.Add<Image>();
        return rect.Object.Add<Button>(button => button.Clicked = () => heard.Add(name));
    }
}
