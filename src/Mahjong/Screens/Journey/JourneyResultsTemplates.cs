/*
 * Lays out the results panel of a journey level and connects it to the events for the end and the
 * opening of a level. Build fills the fields that JourneyResultsPanel relies on, and BuildBar
 * makes the progress bar inside the card. The bar's three lists run in parallel: index i means the
 * same chest in each, except that the last chest has no ring.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the results of a level of the monthly journey are built.</summary>
public static class JourneyResultsTemplates
{
    private const int ChestCount = 3;
    private const float BarWidth = 165;

    /// <summary>From one chest to the next.</summary>
    private const float Pitch = 265;
    private const float FirstBar = -329;

    public static JourneyResultsPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.Build<JourneyResultsPanel>("Journey results", ScreenLayer.Panels, results =>
        {
            results.showsScenery = true;
            ResultsTemplates.AddHeader(results);
            var container = results.container.Rect!;
            var card = container.AddPanel("ma_results_title", Anchor.Center, 0, 224, 960, 720, "ribbon-plum");
            var stats = card.Add("Stats", Anchor.Center, 0, 176, 832, 148);
            results.levelIndexText = ResultsTemplates.AddStats(results, stats, "ma_journey_results_level");
            var caption = Style.Caption with { Alignment = TextAlignment.Center };
            card.AddText("ma_journey_results_progress", caption, Anchor.Center, 0, 44, 800, 50);
            results.progressBar = BuildBar(card.Add("Progress", Anchor.Center, 0, -48, 832, 136));
            results.continueButton =
                card.AddButton("primary", "ma_results_continue", "play", Anchor.Center, 0, -224, 720);
            results.canvasGroups = [results.continueButton.Object.Add<CanvasGroup>()];
            results.panelBackground = card;
            results.mrecPlaceholder = container.Add("Advertisement", Anchor.Bottom, 0, 412, 600, 500);
        });
        // This event also reports lost games and classic levels; EnablePanel itself returns early
        // for those.
        events.onGameEnded.Listen(panel.EnablePanel);
        events.onLevelOpened.Listen(panel.OnLevelOpened);
        return panel;
    }

    private static JourneyProgressBar BuildBar(UiRect area)
    {
        var bars = new Image[ChestCount];
        // One shorter than the chests on purpose: JourneyProgressBar.Show takes a missing ring as
        // the sign that the last bar must itself fill up through the chest's level.
        var rings = new Image[ChestCount - 1];
        var chests = new Image[ChestCount];
        // The bars are centred at -329, -64 and 201. They are added before the slots, which
        // overlap their ends by about 8 units.
        for (var i = 0; i < ChestCount; i++)
        {
            bars[i] = area.AddProgressBar(Anchor.Center, FirstBar + i * Pitch, 0, BarWidth);
        }
        for (var i = 0; i < ChestCount; i++)
        {
            var isLast = i == ChestCount - 1;
            var size = isLast ? 136 : 116;
            // The last slot is 20 units wider, so its centre moves 10 further out to keep the same
            // overlap with its bar. The slots land at -197, 68 and 343, which ends the row at 411,
            // just inside the area's half width of 416.
            var x = FirstBar + i * Pitch + (isLast ? 142 : 132);
            area.AddPart("chest-slot", Anchor.Center, x, 0, size, size);
            if (!isLast)
            {
                rings[i] = area.AddPart("chest-slot-ring", Anchor.Center, x, 0, size, size);
                rings[i].FillFrom = FillFrom.Clockwise;
            }
            chests[i] = area.AddPart("chest-1", Anchor.Center, x, 2, size * 0.64f, size * 0.576f);
        }
        return area.Object.Add(new JourneyProgressBar
        {
            journeyProgressBars = bars,
            journeyChestProgressCircle = rings,
            chests = chests,
        });
    }
}
