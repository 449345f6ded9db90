/*
 * Builds two trees that JourneyHud drives together: the buttons, which hang on the strip and so
 * fade with it, and the balloon, which hangs on the canvas so that it can come in front of both
 * strips. Build then connects the component to the game's events. The caller still has to set the
 * component's strip field, which OnOpenLevel reads when a level opens.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the journey's half of the strip above the board is built.</summary>
internal static class JourneyHudTemplate
{
    private const float ButtonX = -104;
    private const float ButtonY = -112;
    private const float ButtonSize = 120;

    /// <param name="strip">Carries the buttons.</param>
    /// <param name="canvas">Carries the balloon, in front of both strips.</param>
    public static JourneyHud Build(UiRect strip, UiRect canvas, MahjongEventsManager events)
    {
        var area = UiRect.Create("Journey", strip.Object).Stretch();
        var open = area.AddRoundButton("hud-plain", "map", Anchor.TopRight, ButtonX, ButtonY, ButtonSize);
        // Relies on the emblem being the first child of the button's face. OnSetTheme later puts
        // the month's icon on it.
        var emblem = Kit.Build.Face(open).Object.Children[0].Get<Image>()!;
        (emblem.Color, emblem.Rect.SizeDelta) = (Color.White, new(104));
        // Alert and padlock share one corner: JourneyHud shows the alert only when the journey is
        // unlocked, and hides the padlock then.
        var alert = open.Object.Rect!.AddPart("badge-alert", Anchor.Center, 54, 46, 52, 52);
        var padlock = open.Object.Rect!.AddPart("badge-lock", Anchor.Center, 54, 46, 52, 52);
        // Spans 72 to 120 below the button's centre, 12 clear of the button's edge at 60. It ends
        // 232 below the strip's top, within its height of 246.
        var plate = open.Object.Rect!.AddPart("well-dark", Anchor.Center, 0, -96, 160, 48, cornerScale: 0.55f).Rect;
        var time = plate.AddLabel(
            "", Style.Caption with { Size = 30, Color = Look.Color("ivory"), Alignment = TextAlignment.Center },
            Anchor.Center, 0, 0, 144, 42);
        // Takes the same place as the way in, as OnChangeGameMode shows one of the two at a time.
        var exit = area.AddRoundButton("hud-plain", "home", Anchor.TopRight, ButtonX, ButtonY, ButtonSize, 65);

        var front = UiRect.Create("Journey unlocked", canvas.Object).Stretch();
        front.Object.SetActive(false);
        var blocker = UiRect.Create("Beside the balloon", front.Object).Stretch().Object;
        // Unseen, but gives the blocker's button an area to hit. It is added before the icon and
        // the balloon, so that they lie in front and get their own taps.
        blocker.Add<Image>(image => image.SetAlpha(0));
        var safeArea = front.Add("Safe area", Anchor.Center, 0, 0, 0, 0);
        safeArea.Object.Add<SafeAreaAdjuster>();
        var icon = safeArea.Add("Icon", Anchor.TopRight, ButtonX, ButtonY, ButtonSize, ButtonSize).Object;
        icon.Add<Image>(image => image.SetAlpha(0));
        var balloon = safeArea.AddPart("balloon", Anchor.TopRight, -353, -385, 630, 190);
        balloon.CatchesHits = true;
        var balloonEmblem = balloon.Rect.Add("Emblem", Anchor.Center, -215, 1, 136, 136).Object.Add<Image>();
        balloonEmblem.CatchesHits = false;
        balloon.Rect.AddText("ma_hud_journey_unlocked", Style.Strong, Anchor.Center, 77, -1, 390, 130);

        var hud = area.Object.Add(new JourneyHud
        {
            journeyParentCanvas = area.Object.Add<CanvasGroup>(),
            openJourneyButton = open,
            exitJourneyModeButton = exit,
            journeyIconImage = emblem,
            exclamationIconImage = alert.Object,
            lockJourneyObject = padlock.Object,
            remainingJourneyTime = time,
            balloonArea = front.Object,
            journeyUnlockedBalloonButton = balloon.Object.Add<Button>(),
            journeyUnlockedIconButton = icon.Add<Button>(),
            balloonIconImage = balloonEmblem,
            journeyBalloonRaycastBlocker = blocker.Add<Button>(),
        });
        events.OnGameDataLoaded += _ => hud.OnGameDataLoad();
        events.onThemeSet.Listen(hud.OnSetTheme);
        events.onChangeGameMode.Listen(hud.OnChangeGameMode);
        events.onJourneyRemainingTimeChange.Listen(hud.UpdateJourneyTimer);
        events.onLevelOpened.Listen(hud.OnOpenLevel);
        return hud;
    }
}
