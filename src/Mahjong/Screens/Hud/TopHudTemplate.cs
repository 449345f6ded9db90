/*
 * Builds the strip with its pause button, score and stars, hands them to TopHud and connects that
 * to the level and score events. The journey's buttons are built into the same strip, so the one
 * canvas group on the root shows, hides and blocks them together with the score.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the strip above the board is built.</summary>
internal static class TopHudTemplate
{
    private const float Height = 246;
    private const float PlateWidth = 400;

    /// <summary>
    /// From the first star to the third, left to right. TopHud pairs empty and full stars by index,
    /// so both rows are made from this table.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] Stars = [(-116, -88, 96), (0, -76, 112), (116, -88, 96)];

    public static TopHud Build(UiRect parent, MahjongEventsManager events)
    {
        var root = parent.Add("Top HUD", Anchor.Center, 0, 0, 0, 0);
        root.Object.Add<SafeAreaAdjuster>();
        var strip = Huds.AddStrip(root, "Strip", isAtTop: true, Height);
        var pause = strip.AddRoundButton("hud-plain", "pause", Anchor.TopLeft, 104, -112, 120, 65);
        strip.AddPart("well-dark", Anchor.Top, 0, -151, PlateWidth, 118, name: "Score");
        var score = strip.AddLabel("", Style.OnBackdrop, Anchor.Top, 0, -173, PlateWidth - 60, 80);
        // Alpha starts at 0 because TopHud fades out from the present value when it is created;
        // from 1 the strip would be seen vanishing.
        var hud = root.Object.Add(new TopHud
        {
            topHudBound = strip,
            canvasGroup = root.Object.Add<CanvasGroup>(group => group.Alpha = 0),
            pauseGameButton = pause,
            scoreTMP = score,
            starOutlines = AddStars(strip, "star-empty"),
            thresholdStars = AddStars(strip, "star-full"),
        });
        events.onLevelOpened.Listen(hud.OnOpenLevel);
        events.onCloseLevel.Listen(hud.OnCloseLevel);
        events.onPlayerScored.Listen(hud.OnPlayerScored);
        events.onSkipTutorial.Listen(hud.OnSkipTutorial);
        // It listens after the strip, which decides whether it shows.
        JourneyHudTemplate.Build(strip, parent, events).strip = hud.canvasGroup;
        return hud;
    }

    private static Image[] AddStars(UiRect strip, string part) => Array.ConvertAll(
        Stars, star => strip.AddPart(part, Anchor.Top, star.X, star.Y, star.Size, star.Size));
}
