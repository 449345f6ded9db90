/*
 * Builds the debug page controls for the medium rectangle advertisement. AddControls hands the
 * page lambdas that read _x and _y at the moment of the press, so the move buttons, the position
 * text and the custom show button share one position. The show and hide buttons reach the
 * advertisement through Ads.UnsafeInstance and do nothing while there is none.
 */
using System.Text;
using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

internal sealed class MrecAdDebugPageDebugData()
    : AAdsDebugPageData("Mrec", "MRec", "STATUS: MRec Ad not initialized", HVAdType.MediumRect)
{
    /// <summary>So far a press moves the card.</summary>
    private const int Step = 10;

    /// <summary>Where the middle of the card goes, in pixels from the lower left corner.</summary>
    private int _x;
    private int _y;

    protected override IAdMediationUnit? Unit => AdsDebugPage.Mediation?.MediumRect;

    private static MrecAd? Mrec => Ads.UnsafeInstance?.Mrec;

    protected override void AddControls(DebugMenuPage page)
    {
        page.AddButton("Show mrec at custom x,y", () => ShowMrec(_x, _y), shouldBeGrouped: true);
        page.AddButton("Hide mrec", () => Mrec?.Hide(), shouldBeGrouped: true);
        page.AddButton("Show MRec Top Centered", () => Mrec?.ShowOnTop(), shouldBeGrouped: true);
        page.AddButton("Show MRec Bottom Centered", () => Mrec?.ShowOnBottom(), shouldBeGrouped: true);
        page.AddButton("Remove all Mrec visibility bans", RemoveAllBans);
        page.AddLongText("Mrec Tests", () => $"x: {_x} y: {_y}", secBetweenUpdates: 0);
        // Halves whole numbers, so a display of 1080 by 1921 gives 540 and 960. The stored _x and
        // _y stay as they were.
        page.AddButton("Show mrec on middle of screen with pixels", () =>
            ShowMrec((int)Game.Current.Display.Width / 2, (int)Game.Current.Display.Height / 2));
        // The move buttons change only the stored numbers; the card itself moves at the next press
        // of the custom show button. Up adds because y counts from the lower edge: two presses
        // from 0 give 20.
        page.AddButton("Move mrec up", () => _y += Step, shouldBeGrouped: true);
        page.AddButton("Move mrec down", () => _y -= Step, shouldBeGrouped: true);
        page.AddButton("Move mrec left", () => _x -= Step, shouldBeGrouped: true);
        page.AddButton("Move mrec right", () => _x += Step, shouldBeGrouped: true);
        AddStats(page, "MediumRect");
    }

    protected override string GetFiredEvents() => new StringBuilder()
        .AppendValue("impressionMrec", Hub.ImpressionMrec).AppendValue("clickMrec", Hub.ClickMrec).ToString();

    private static void ShowMrec(int x, int y) => Mrec?.Show(x, y, shouldTransposePivotToTopLeft: true);
}
