using Engine;
using Kit;

namespace Mahjong;

/// <summary>What all offers of power-ups are built of.</summary>
public static class OfferTemplates
{
    /// <summary>Sets side by side what an offer holds.</summary>
    public static HorizontalLayout LineUp(this UiRect row, float gap) => row.Object.Add<HorizontalLayout>(line =>
    {
        line.Align = Anchor.Center;
        line.Spacing = gap;
    });

    /// <summary>A power-up's button in the HUD, without being one. The kit names both by the power-up.</summary>
    public static void AddDisc(this UiRect parent, RewardType powerUp, float x, float y, float size)
    {
        var icon = powerUp.Key();
        var disc = parent.AddPart($"hud-{icon}", Anchor.Center, x, y, size, size).Rect;
        disc.AddIcon(icon, Anchor.Center, 0, 0, size * 0.54f, Look.Color("ivory"));
    }
}
