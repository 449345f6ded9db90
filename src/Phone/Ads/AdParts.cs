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

    /// <summary>Says in words that an advertisement is none, on a plate as long as they are.</summary>
    /// <param name="side">Left or right, where the plate's end stands <paramref name="x"/> from the edge.</param>
    public static void AddMark(UiRect ad, Vector2 side, float x, float y)
    {
        const float cornerScale = 0.55f;
        const float height = 50;
        const float sideRoom = 18;
        var plate = ad.AddPart("well-dark", side, x, y, 0, height, cornerScale, "Mark").Rect;
        plate.Pivot = side;
        plate.FitToLine(sideRoom, sideRoom);
        var style = Style.Strong with { Size = 30, Color = Look.Color("ivory"), Wraps = false };
        plate.AddText("ma_phone_ad", style, Anchor.Center, 0, 0, 0, height);
    }
}
