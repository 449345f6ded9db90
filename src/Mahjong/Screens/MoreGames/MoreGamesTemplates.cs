/*
 * Builds two views of the studio's other games: a card in a window of its own, and a strip that
 * fits into a given place. Both hand their panel a function that makes one icon button per call,
 * and both kinds of icon end in AddButton, which joins picture and name into one button. The card
 * adapts to a wide display with another canvas size, sideways scrolling and smaller names. It also
 * trades places with the settings through handlers on its opening and closing.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the studio's other games are shown: on a card of their own, and in a row below the results.</summary>
public static class MoreGamesTemplates
{
    private static TextStyle NameStyle => Style.Strong with { Wraps = false };

    /// <summary>
    /// A square display does not count as wide. The value is read anew at each use: while the card
    /// is built, and again for each large icon.
    /// </summary>
    private static bool IsWide => Game.Current.Display.Width > Game.Current.Display.Height;

    /// <summary>Builds the card. It takes the place of the settings while it is open, when they have led to it.</summary>
    public static UiMiniStoreIconsPanel BuildMiniStore(MahjongEventsManager events, SettingsModal settings)
    {
        var canvas = ScreenLayer.Windows.AddCanvas("More games");
        if (IsWide)
        {
            // Icons and letters are as large as on the upright display.
            canvas.ReferenceSize = new Vector2(1920, 1080);
            var fit = canvas.Object.Get<GameCanvasMatchWidthOrHeight>()!;
            (fit.phoneMatch, fit.tabletMatch) = (fit.tabletMatch, fit.phoneMatch);
        }
        var background = UiRect.Create("Background", canvas.Object).Stretch();
        // Like the settings, whose place it takes, it hides the panel that has led to them.
        background.Object.Add<ThemeScenery>();
        UiRect.Create("Shade", background.Object).Stretch().Object
            .Add<Image>(image => image.Color = ScreenLayer.Windows.Shade());
        var content = canvas.Rect.Add("Content", Anchor.Center, 0, 22, 0, 0);
        // The negative distances let the card reach beyond the content on all sides, which leaves
        // a border around the games.
        var card = content.AddPanel("ma_more_games_title", Anchor.Center, 0, 0, 0, 0).Stretch(-48, -82, -48, -98);
        var view = UiRect.Create("View", content.Object).Stretch();
        // Clipping goes with scrolling: both are on for a wide display only, and otherwise the
        // grid is shown whole.
        view.Object.Add<Viewport>(viewport => viewport.Enabled = IsWide);
        var grid = UiRect.Create("Games", view.Object).Stretch().Object.Add<GridLayout>(grid => grid.Columns = 3);
        var store = canvas.Object.Add(new UiMiniStoreIconsPanel
        {
            content = content.Object,
            gridLayoutGroup = grid,
            scrollView = view.Object.Add<ScrollView>(scroll =>
                (scroll.Content, scroll.IsHorizontal, scroll.IsVertical, scroll.Enabled) =
                (grid.Object.Rect!, true, false, IsWide)),
            expandArrow = AddArrow(-90),
            shrinkArrow = AddArrow(90),
            templateIconButton = () => BuildLargeIcon(grid.Object),
            background = background.Object.Add<PointerTrigger>(),
            close = card.AddCloseButton(Anchor.TopRight, -14, -4),
        });
        // No action is given here, so these calls add just the sound.
        Array.ForEach(
            [store.close, store.expandArrow, store.shrinkArrow], button => button.AddListenerWithButtonSound(null));

        // Shared by the two handlers below and set anew at each opening, so a closing goes by the
        // opening before it.
        var hidesSettings = false;
        store.OnOpen += () =>
        {
            // Has to be read before the settings are told to close, as that changes their
            // visibility. Opened from the settings, this is true and closing the card brings them
            // back; opened from elsewhere, it is false and they stay closed.
            hidesSettings = settings.Visibility is VisibilityState.AnimatingShow or VisibilityState.Shown;
            events.OnCloseSettings(store);
        };
        store.OnClose += () =>
        {
            if (hidesSettings)
            {
                events.OnShowSettings(store);
            }
        };
        return store;

        Button AddArrow(float angle)
        {
            var arrow = card.AddRoundButton("hud-plain", "chevron", Anchor.Bottom, 0, 0, 96);
            // Only the face is turned, so the button itself keeps its place and direction. The
            // same chevron serves both arrows, at -90 and 90 degrees.
            Build.Face(arrow).Object.LocalAngles = new Vector3(0, 0, angle);
            return arrow;
        }
    }

    /// <summary>Fills a place with a row that scrolls sideways.</summary>
    public static UiMoreGamesIconsPanel AddStrip(UiRect place)
    {
        const float captionHeight = 60;
        const float descent = 12;
        var content = UiRect.Create("Content", place.Object).Stretch();
        var caption = Style.OnBackdrop with { Size = 40, Alignment = TextAlignment.Left };
        content.AddText("ma_results_more_games", caption, Anchor.TopLeft, 358, -20, 600, 50);
        // The view starts below the caption and reaches 12 beyond the lower edge, which gives the
        // names more room before the viewport cuts them off.
        var view = UiRect.Create("View", content.Object).Stretch(bottom: -descent, top: captionHeight);
        view.Object.Add<Viewport>();
        var row = UiRect.Create("Games", view.Object);
        (row.AnchorMin, row.AnchorMax, row.Pivot) = (Anchor.BottomLeft, Anchor.TopLeft, Anchor.Left);
        // With the anchors on the left edge, zero means as high as the view and without width. The
        // fitter then sets the width from the icons, and the pivot on the left makes the row grow
        // to the right.
        row.SizeDelta = default;
        row.Object.Add<HorizontalLayout>(line => line.ChildHeights = ChildSize.Fill);
        row.Object.Add<ContentFitter>(fitter => fitter.FitsWidth = true);
        return place.Object.Add(new UiMoreGamesIconsPanel
        {
            content = content.Object,
            scrollView = view.Object.Add<ScrollView>(scroll =>
                (scroll.Content, scroll.IsHorizontal, scroll.IsVertical) = (row, true, false)),
            templateIconButton = () => BuildSmallIcon(row.Object),
        });
    }

    private static UiAppIconButton BuildLargeIcon(SceneObject grid)
    {
        const float iconShare = 0.78f;
        const float drop = 6;
        // On a wide display the games stand closer to each other, and there is room for a second line.
        var (beyondCell, style) = IsWide
            ? (12, NameStyle with { Size = 30, Wraps = true, LineSpacing = 1.1f, Alignment = TextAlignment.Top })
            : (26, NameStyle with { Size = 36 });
        var cell = UiRect.Create("Game", grid);
        var icon = UiRect.Create("Icon", cell.Object).Stretch();
        // Icon and name divide the cell by height: the icon takes the upper 78 percent, the name
        // the lower 22. In a cell 200 high that is 156 and 44.
        icon.AnchorMin = new Vector2(0, 1 - iconShare);
        // The name may be wider than its cell, by 12 or 26 on either side. The two drops have
        // opposite signs, so they move it down by 6 and keep its height.
        var name = cell.AddLabel("", style, Anchor.Bottom, 0, 0, 0, 0, "Name").Rect
            .Stretch(-beyondCell, -drop, -beyondCell, drop);
        name.AnchorMax = new Vector2(1, 1 - iconShare);
        return AddButton(cell, icon, name);
    }

    private static UiAppIconButton BuildSmallIcon(SceneObject row)
    {
        const float iconSize = 128;
        const float sideRoom = 6;
        var cell = UiRect.Create("Game", row);
        // Half its size below the upper edge, so that the icon begins right at the edge. The name
        // fills what the cell has left below these 128.
        var icon = cell.Add("Icon", Anchor.Top, 0, -iconSize / 2, iconSize, iconSize);
        var style = NameStyle with { Size = 32, Color = Look.Color("ivory"), Outline = Look.Color("night") };
        var name = cell.AddLabel("", style, Anchor.Bottom, 0, 0, 0, 0, "Name").Rect
            .Stretch(left: sideRoom, right: sideRoom, top: iconSize);
        return AddButton(cell, icon, name);
    }

    /// <summary>
    /// Expects the name's object to carry a Label, which becomes the text of the button.
    /// </summary>
    private static UiAppIconButton AddButton(UiRect cell, UiRect icon, UiRect name)
    {
        // Invisible, but it makes the whole cell answer to a tap, including the name and the gaps.
        // The picture is told not to catch hits itself.
        cell.Object.Add<Image>(area => area.Color = Color.Clear);
        var picture = icon.Object.Add<Image>(image => (image.PreservesAspect, image.CatchesHits) = (true, false));
        var label = name.Object.Get<Label>()!;
        var button = cell.Object.Add<Button>(button => button.Graphics = [picture, label]);
        button.AddListenerWithButtonSound(null);
        return cell.Object.Add(new UiAppIconButton { button = button, icon = picture, appName = label });
    }
}
