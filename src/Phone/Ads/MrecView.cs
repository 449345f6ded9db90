/*
 * Draws the card with picture, mark, company name and line. BannerView calls Draw when a card is
 * first visible, then adds the tap and moves, shows or hides the result.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>The card beside the app's own screens. It says in words that it advertises nothing.</summary>
internal sealed class MrecView() : BannerView(AdKind.Mrec)
{
    /// <summary>
    /// Twice PhoneBanner's 300 by 250 dp, at two units for each dp.
    /// </summary>
    private static readonly Vector2 Size = new(600, 500);

    protected override UiRect Draw()
    {
        var panel = Object.Rect!.AddPart("panel-plain", Anchor.BottomLeft, 0, 0, Size.X, Size.Y, name: "Advertisement");
        panel.CatchesHits = true;
        var rect = panel.Rect;
        // Heights count from the card's middle, so with a half height of 250 they must stay
        // between -250 and 250.
        rect.AddPart("ad-harbour", Anchor.Center, 0, 80);
        AdParts.AddMark(rect, Anchor.Left, 32, 193);
        rect.AddLabel(AdParts.Company, Style.Number with { Size = 46 }, Anchor.Center, 0, -116, 540, 60);
        var small = Style.Body with { Size = 32, Color = Look.Color("ink2") };
        rect.AddText(AdParts.CompanyLineKey, small, Anchor.Center, 0, -168, 540, 50);
        return rect;
    }
}
