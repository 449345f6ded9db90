/*
 * Builds the journey's map: a scrolling view below a fixed top bar, and the button of a single
 * level. BuildMap creates the panel once, gives the scroll view and the path creator the same path
 * to work on, and connects the panel to the events for opening, the timer and loaded data.
 * AddLevelButton only assembles the parts of a level and hands them to a JourneyLevelButton, which
 * holds them for later changes of state.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the map of the journey is built.</summary>
public static class JourneyTemplates
{
    private const float TopBarHeight = 286;

    /// <summary>From a level's button to the edge of its picture, which has the size of a whole node.</summary>
    private const float NodeBorder = 16;

    public static JourneyPanel BuildMap(MahjongEventsManager events)
    {
        var panel = PanelTemplate.Build<JourneyPanel>("Journey", ScreenLayer.Panels, map =>
        {
            map.pauseGameOnOpen = true;
            map.accomodateForSafeArea = true;
            map.background.PictureAlpha = 0.8f;
            var container = map.container.Rect!;
            // The safe area is in screen pixels, so it is divided by the canvas scale to get
            // layout units: 102 pixels at scale 3 are 34 units. The negative bottom below lets the
            // map run on under the inset to the screen's edge, while the container stays within
            // the safe area.
            var inset = Game.Current.Display.SafeArea.YMin / container.Canvas!.ScaleFactor;
            var view = UiRect.Create("Map", container.Object).Stretch(top: TopBarHeight, bottom: -inset);
            view.Object.Add<Viewport>();
            // The path has no height yet. With its pivot at the top, it grows downwards once it is
            // given one, and its start stays in place.
            var path = view.Add("Path", Anchor.Top, 0, 0, 984, 0);
            path.Pivot = Anchor.Top;
            map.scrollRect = view.Object.Add<ScrollView>(scroll => scroll.Content = path);
            map.pathCreator = view.Object.Add<JourneyPathCreator>(creator => creator.pathsParent = path);
            AddTopBar(map, container);
        });
        events.openJourneyUI.Listen(panel.EnablePanel);
        events.onJourneyRemainingTimeChange.Listen(panel.UpdateJourneyTimer);
        events.OnGameDataLoaded += _ => panel.OnJourneyDataLoaded();
        return panel;
    }

    /// <summary>Adds the button of a level at this distance from a corner of the path's piece.</summary>
    internal static JourneyLevelButton AddLevelButton(UiRect piece, Vector2 place)
    {
        // The y axis points up, so a level below the top edge of its piece has a negative place.Y.
        // The root has no size of its own yet; its parts are placed around its centre.
        var root = piece.Add("Level", Anchor.TopLeft, place.X, place.Y, 0, 0);
        var halo = root.AddPart("journey-halo", Anchor.Center, 0, 0, 164, 164);
        var node = root.AddPart("journey-node-locked", Anchor.Center, 0, 0);
        // Negative insets make the picture larger than the root by 16 units on each side, so a
        // root of 120 gets a picture of 152.
        node.Rect.Stretch(-NodeBorder, -NodeBorder, -NodeBorder, -NodeBorder);
        node.CatchesHits = true;
        var number = root.AddLabel("", Style.Number with { Size = 62 }, Anchor.Center, 0, -2, 108, 80);
        var check = root.AddPart("badge-check", Anchor.Center, 59, 45, 58, 58);
        var chestArea = root.Add("Chest", Anchor.Center, 153, 0, 170, 153);
        chestArea.AddPart("glow", Anchor.Center, 0, -4, 300, 300).SetAlpha(0.8f);
        var chest = chestArea.AddPart("chest-1", Anchor.Center, 0, 0, 170, 153);
        chest.CatchesHits = true;
        var video = chest.Rect.AddPart("badge-ad", Anchor.Center, 63, 70);
        var label = root.AddPart("journey-label", Anchor.Center, 0, -88, 192, 65, cornerScale: 0.9f);
        label.CatchesHits = true;
        var words = label.Rect.AddText(
            "ma_journey_mode_play_button", Style.Button with { Size = 44, Color = Color.Parse("#9c3614") },
            Anchor.Center, 0, -1, 170, 56);
        return root.Object.Add(new JourneyLevelButton
        {
            buttonComponent = root.Object.Add<Button>(button =>
            {
                // Only the node's picture takes the button's state colours; the number, chest and
                // label keep theirs.
                button.Graphics = [node];
                // A level that is not open yet has a picture of its own.
                button.Colors = button.Colors with { Disabled = Color.White };
            }),
            node = node,
            levelNumber = number,
            halo = halo.Object,
            check = check.Object,
            labelSceneObject = label.Object,
            playOrClaimText = words.Object.Get<ALocalizedTextBase>()!,
            chestImage = chest,
            chestArea = chestArea.Object,
            adIconSceneObject = video.Object,
        });
    }

    /// <summary>
    /// The title's box starts at 111 - 235 = -124, which is also the left edge of the clock (-102 -
    /// 22), so the two rows line up to the right of the emblem, which ends at -140.
    /// </summary>
    private static void AddTopBar(JourneyPanel map, UiRect container)
    {
        var bar = container.AddTopBar(null, TopBarHeight);
        map.backButton = bar.AddBackButton(-128);
        map.infoButton = bar.AddRoundButton("hud-plain", "info", Anchor.TopRight, -106, -128, 112, 60);
        map.icon = bar.Add("Emblem", Anchor.Top, -230, -128, 180, 180).Object.Add<Image>();
        map.journeyTitle = bar.AddLabel(
            "", Style.Title with { Size = 70, Alignment = TextAlignment.Left }, Anchor.Top, 111, -98, 470, 84);
        bar.AddIcon("clock", Anchor.Top, -102, -176, 44, Look.Color("honeyLight"));
        map.remainingJourneyTime = bar.AddLabel(
            "", Style.Caption with { Size = 42, Color = Look.Color("ivory") }, Anchor.Top, 132, -177, 400, 60);
    }
}
