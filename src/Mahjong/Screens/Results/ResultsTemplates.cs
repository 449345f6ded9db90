/*
 * Builds the results screen of a won level and connects it to the game's events. Build places the
 * blocks side by side in one container and hands them to ResultsPanel, which moves and scales them
 * on a tablet. AddHeader and AddStats take any WinPanel, so they depend on nothing that is special
 * to the classic results. Blocks added later lie over earlier ones, which makes the order of the
 * calls matter.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the results of a won level are built. All places are seen from the middle of the display, so that the
/// whole stays together on a longer one.</summary>
public static class ResultsTemplates
{
    /// <summary>
    /// ResultsPanel puts a divider between neighbouring wins, so a streak of five needs these four.
    /// </summary>
    private const int DividersMadeAhead = 4;

    /// <summary>Where a star comes from, below its place.</summary>
    private const float StarStartDrop = 260;
    /// <summary>
    /// Side stars sit 210 from the middle, so their inner edge is at 210 - 105 = 105. The middle
    /// star reaches 130 and overlaps each by 25 before they are turned.
    /// </summary>
    private const float SideStar = 210;
    private const float MiddleStar = 260;
    /// <summary>
    /// With a pitch of 284 the plates stand 20 apart, and three of them take 2 * 284 + 264 = 832,
    /// the width of the stats block.
    /// </summary>
    private const float PlateWidth = 264;

    public static ResultsPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildScreen<ResultsPanel>("Results", events, results =>
        {
            results.badgeHardColor = Look.Color("hard");
            results.badgeSuperHardColor = Look.Color("superHard");
            results.chestSprite = Look.Sprite("chest-1");
            var container = results.container.Rect!;
            results.winHeader = AddHeader(results);
            results.progressChest =
                container.AddPanel("ma_results_title", Anchor.Center, 0, 234, 960, 700, "ribbon-plum");
            AddStreak(results);
            // Appears inside the card but is a child of the container, as are the buttons. Scaling
            // the card therefore does not carry them along, and a tablet needs places of their own
            // for them.
            results.stats = container.Add("Stats", Anchor.Center, 0, 400, 832, 148);
            // Without a caption key the plate shows just an icon over the value. The localized
            // text added to the label lets ResultsPanel switch between a level number and a word
            // for the endless mode.
            results.levelIndexText = AddStats(results, results.stats, levelKey: null).Object.Add<LocalizedText>();
            results.buttons = container.Add("Buttons", Anchor.Center, 0, 20, 720, 128);
            AddButtons(results);
            results.crossPromo = container.Add("More games", Anchor.Center, 0, -263, 1080, 226);
            results.moreGamesIconsPanel = MoreGamesTemplates.AddStrip(results.crossPromo);
            results.canvasGroups =
                [results.buttons.Object.Add<CanvasGroup>(), results.crossPromo.Object.Add<CanvasGroup>()];
            // A tablet replaces this with the streak card, since the strip of games is hidden
            // there.
            results.panelBackground = results.crossPromo;
            results.mrecPlaceholder = container.Add("Advertisement", Anchor.Bottom, 0, 326, 600, 500);
            // These follow from the tablet scale of 1.211. The stats lie 400 - 234 = 166 above the
            // card's middle, which becomes 201, and 138 + 201 = 339. The buttons lie 214 below it,
            // which becomes 259, and 138 - 259 = -121. Moving a block above means working these
            // out again.
            results.statsYPosForTabletsAndLongPhones = 339;
            results.progressYPosForTabletsAndLongPhones = 138;
            results.buttonsYPosForTabletsAndLongPhones = -121;
        });
        events.onGameEnded.Listen(panel.EnablePanel);
        events.onLevelOpened.Listen(panel.OnLevelOpened);
        return panel;
    }

    /// <summary>Adds the stars with what celebrates them.</summary>
    internal static UiRect AddHeader(WinPanel results)
    {
        var header = results.container.Rect!.Add("Win", Anchor.Center, 0, 744, 1080, 432);
        results.ray1 = header.AddPart("rays", Anchor.Center, 0, 26, 1240, 1240);
        results.ray1.SetAlpha(0.6f);
        results.ray2 = header.AddPart("rays", Anchor.Center, 0, 26, 1000, 1000);
        results.ray2.SetAlpha(0.5f);
        // The burst starts from the middle of the rays, while the rain falls from the top across
        // the whole width of the header. Both are added before the stars and so lie behind them.
        results.particles =
        [
            header.AddParticles(Celebration.Burst(Celebration.Coloured), Anchor.Center, 0, 26),
            header.AddParticles(Celebration.Rain(Celebration.Coloured), Anchor.Top, 0, 40, header.Width),
        ];
        (float X, float Y, float Size, float Turn)[] places =
            [(-210, 0, SideStar, 10), (0, 46, MiddleStar, 0), (210, 0, SideStar, -10)];
        // The array is needed because the slots are walked twice below. A lazy sequence would
        // build a second set, and the sparks would end up in other slots than the stars.
        var slots = places.Select(place =>
        {
            var slot = header.AddPart("star-empty", Anchor.Center, place.X, place.Y, place.Size, place.Size).Rect;
            slot.Object.LocalAngles = new Vector3(0, 0, place.Turn);
            return slot;
        }).ToArray();
        // Each star is a child of its slot and shares its turn and size. It starts below its
        // place, and reaching the slot's centre brings it home.
        results.stars = slots
            .Select(slot => slot.AddPart("star-full", Anchor.Center, 0, -StarStartDrop, slot.Width, slot.Height).Object)
            .ToArray();
        // Placed at the centre of the slot, where the star lands, and added after it so that the
        // sparks lie on top.
        results.starSparks = slots.Select(slot => slot.AddParticles(Celebration.Sparks, Anchor.Center, 0, 0)).ToArray();
        return header;
    }

    private static void AddStreak(ResultsPanel results)
    {
        var card = results.progressChest;
        // Everything about the streak hangs on this layer, so switching it off leaves the card
        // itself standing.
        var streak = UiRect.Create("Streak", card.Object).Stretch();
        streak.AddText("ma_results_streak", Style.Caption, Anchor.Center, -65, 40, 690, 50);
        // The bar ends at -42 + 370 = 328, and the chest's slot begins at 347 - 65 = 282. The slot
        // is added later and covers the last 46 of the bar.
        var bar = results.streakProgressBar = streak.AddProgressBar(Anchor.Center, -42, -34, 740);
        // Dividers are anchored to the bar's left edge, because ResultsPanel sets their x as a
        // distance from there. On a width of 740 with five wins they go to 148, 296, 444 and 592.
        results.dividerPool = bar.Object.Add(new ObjectPooler
        {
            itemToPool = new PoolItem(
                parent => parent.Rect!.AddPart("progress-divider", Anchor.Left, 0, 0).Object, DividersMadeAhead),
            pooledObjectsParent = bar.Object,
        });
        var note = Style.Body with { Size = 36, Color = Look.Color("ink2"), Alignment = TextAlignment.Left };
        streak.AddText("ma_results_streak_text", note, Anchor.Center, -75, -85, 670, 44);
        streak.AddPart("chest-slot", Anchor.Center, 347, -31, 130, 130);
        streak.AddPart("chest-1", Anchor.Center, 347, -26, 90, 81);
        results.streakSceneObject = streak.Object;
    }

    /// <summary>Adds what was reached, and returns the number of the level.</summary>
    /// <param name="levelKey">What the number is called.</param>
    internal static Label AddStats(WinPanel results, UiRect stats, string? levelKey)
    {
        const float pitch = 284;
        results.timeNumberText = AddPlate(stats, 0, "clock", "ma_results_time");
        results.scoreNumberText = AddPlate(stats, pitch, "star", "ma_results_score");
        return AddPlate(stats, -pitch, "flag", levelKey);
    }

    /// <summary>A number under its icon and name.</summary>
    private static Label AddPlate(UiRect stats, float x, string icon, string? captionKey)
    {
        const float iconSize = 38;
        const float sideRoom = 16;
        var plate = stats.AddPart("well", Anchor.Center, x, 0, PlateWidth, 148).Rect;
        // Beside a caption the icon moves left and ends at -86 + 19 = -67, with the caption
        // starting at 26 - 84 = -58. Alone it stays in the middle.
        plate.AddIcon(icon, Anchor.Center, captionKey is null ? 0 : -86, 28, iconSize, Look.Color("ink2"));
        if (captionKey is not null)
        {
            plate.AddText(captionKey, Style.Caption with { Size = 32 }, Anchor.Center, 26, 27, 168, 44);
        }
        // The label is 264 - 2 * 16 = 232 wide, and a longer number may shrink to 0.6 of its size.
        return plate.AddLabel(
            "", Style.Number with { ShrinkTo = 0.6f }, Anchor.Center, 0, -28, PlateWidth - 2 * sideRoom, 70);
    }

    private static void AddButtons(ResultsPanel results)
    {
        results.continueButton =
            results.buttons.AddButton("primary", "ma_results_continue", "play", Anchor.Center, 0, 0, 720);
        const float least = 196;
        const float padding = 42;
        var badge = results.buttons.AddPart("badge-difficulty", Anchor.Center, 380, 72, least, 60, cornerScale: 0.88f);
        // With the pivot on the right, that edge stays put, and a longer word makes the badge grow
        // to the left over the button.
        badge.Rect.Pivot = Anchor.Right;
        // Keeps the badge from becoming narrower than 196 for a short word. With 42 of padding on
        // both sides, it widens once the text passes 196 - 84 = 112.
        badge.Object.Add<LayoutItem>(item => item.MinWidth = least);
        results.badgeFill = badge;
        // ResultsPanel hides this whole object when the next level carries neither of the two hard
        // badges.
        results.badgeParent = badge.Object;
        results.badgeTMP = badge.Rect.FitToLine(padding, padding).AddLabel(
            "", Style.Number with { Size = 38, Color = Look.Color("ivory") }, Anchor.Center, 0, 0, 0, 60);
    }
}
