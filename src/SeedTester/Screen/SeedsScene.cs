/*
 * Builds the screen on a canvas 1080 units wide: a scrolling grid of solver rows below a top bar
 * with a run button. Build wires the grid to BuildRow, which makes rows with empty texts;
 * SolverList later fills each through DistributionInfoView.Setup. The scene itself starts no
 * search, since SolverList does that once it is started.
 */
using System.Numerics;
using Engine;
using Kit;

namespace SeedTester;

/// <summary>Solves all levels and shows how far each is.</summary>
public sealed class SeedsScene : Scene
{
    private const float BarHeight = 148;
    private const float RowHeight = 172;
    private const float RowWidth = 984;

    private static TextStyle Text => Style.Caption with { Font = "body", Size = 30, LineSpacing = 1.27f, ShrinkTo = 1 };

    private static TextStyle ButtonText =>
        Style.Strong with { Size = 30, LineSpacing = 1.17f, ShrinkTo = 1, Color = Look.Color("ivory") };

    public override void Build()
    {
        new SceneObject("Camera").Add<Camera>();
        var canvas = new SceneObject("Seeds").Add<Canvas>(canvas => canvas.ReferenceSize = new Vector2(1080, 1920));
        var screen = canvas.Rect;
        canvas.Object.Add<Image>(sheet => sheet.Color = Look.Color("cream"));
        // Leaves the top 148 units to the bar. The rows also get this rectangle as the screen for
        // their games, so a shown game covers the list but not the bar.
        var place = UiRect.Create("List", screen.Object).Stretch(top: BarHeight);
        var rows = place.Add("Rows", Anchor.Top, 0, 0, 0, 0);
        (rows.AnchorMin, rows.AnchorMax, rows.Pivot) = (Anchor.TopLeft, Anchor.TopRight, Anchor.Top);
        var list = place.Object.Add(new SolverList
        {
            grid = place.Object.Add(new RecyclingGrid
            {
                View = place.Object.Add<ScrollView>(scroll => scroll.Content = rows),
                CellSize = new Vector2(1080, RowHeight),
                Padding = (12, 60),
                TakeCell = () => BuildRow(rows, place),
                GiveBackCell = row => row.Destroy(),
            }),
        });
        var bar = screen.AddTopBar(null, BarHeight);
        bar.AddLabel("Seeds", Style.Title with { Size = 56 }, Anchor.Top, 0, -68, 640, 80);
        // SolverList.OnStarted sets this button's Clicked, so it has to be assigned before the
        // component starts.
        list.runButton = bar.AddRoundButton("hud-plain", "play", Anchor.TopRight, -90, -66, 96, 48);
    }

    private static SceneObject BuildRow(UiRect rows, UiRect place)
    {
        // The size must agree with the grid's CellSize, or rows would overlap or leave gaps.
        var row = rows.Add("Row", Anchor.Top, 0, 0, 1080, RowHeight);
        row.Object.Add<Image>(image => image.Color = Color.Clear);
        row.AddPart("separator", Anchor.Bottom, 0, 0, RowWidth);
        // Offsets run from the middle of the row: 342 + 300 / 2 = 492 is half of RowWidth, so the
        // button ends flush with the separator, as the labels begin at -492.
        var button = row.AddPart("level-cell", Anchor.Top, 342, -82, 300, 88, cornerScale: 0.55f, name: "Stop");
        // Lets a tap here reach stopButton instead of the row's own button, which opens a game.
        button.CatchesHits = true;
        row.Object.Add(new DistributionInfoView
        {
            screen = place,
            showButton = row.Object.Add<Button>(),
            levelText = row.AddLabel("", Text, Anchor.Top, -172, -42, 640, 40),
            distributionText = row.AddLabel("", Text, Anchor.Top, -302, -103, 380, 80),
            searchText = row.AddLabel("", Text, Anchor.Top, 37, -103, 250, 80),
            buttonImage = button,
            buttonText = button.Rect.AddLabel(
                "", ButtonText, Anchor.Center, 0, 0, 276, 80),
            stopButton = button.Object.Add<Button>(stop => stop.Colors = new StateColors { Disabled = Color.White }),
            measuredBar = row.AddPart("slider-fill", Anchor.Bottom, 0, 0, RowWidth, 8.4f, cornerScale: 0.3f),
        });
        return row.Object;
    }
}
