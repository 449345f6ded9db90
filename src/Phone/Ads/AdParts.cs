using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>What the simulated advertisements have in common.</summary>
internal static class AdParts
{
    /// <summary>The company in the pictures.</summary>
    public const string Company = "Saltwind Ferries";
    public const string CompanyLineKey = "ma_phone_ad_line";

    /// <summary>Says in words that an advertisement is none.</summary>
    public static void AddMark(UiRect ad, Vector2 anchor, float x, float y)
    {
        const float cornerScale = 0.55f;
        const float height = 50;
        const float width = 230;
        const float sideRoom = 10;
        var plate = ad.AddPart("well-dark", anchor, x, y, width, height, cornerScale, "Mark").Rect;
        var style = Style.Strong with
        {
            Size = 30,
            ShrinkTo = 0.6f,
            Color = Look.Color("ivory"),
            Wraps = false,
        };
        plate.AddText("ma_phone_ad", style, Anchor.Center, 0, 0, width - 2 * sideRoom, height);
    }
}
