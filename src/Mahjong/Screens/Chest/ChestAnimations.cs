/*
 * Describes the opening of a chest as tracks over time, one animation for each tier.
 * ChestTemplates gives the PartPlayer the dictionary from Build, and ChestAnimationView plays an
 * entry by its key. The chest lands at 0.2 seconds, is squashed at 0.28, stretches and opens at
 * 0.38 and rests at 0.6, while the light grows behind it.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How a chest drops in, and springs open while light breaks out of it. All tiers move alike and look
/// different.</summary>
internal static class ChestAnimations
{
    /// <summary>
    /// The tracks find their parts by these names, so ChestTemplates must name the parts with the
    /// same constants.
    /// </summary>
    public const string Chest = "Chest";
    public const string Closed = "Closed";
    public const string Opened = "Opened";
    public const string Light = "Light";
    public const string Ray1 = "Ray 1";
    public const string Ray2 = "Ray 2";

    /// <summary>
    /// Must match the number of tiers in Chests, whose GetTier decides which key is played: index 0
    /// asks for "tier1", index 2 and beyond for "tier3".
    /// </summary>
    private const int Tiers = 3;

    /// <summary>How far above its place, and how small, the closed chest was offered.</summary>
    private const float OfferRise = 560;
    /// <summary>
    /// Both values follow from ChestTemplates: the offered chest stands at 205 + 165 = 370 and is
    /// 320 wide, the opening one at -190 and 600 wide. That gives 370 + 190 = 560 and 320 / 600 =
    /// 0.53; if the layout changes, these must follow, or the chest jumps.
    /// </summary>
    private const float OfferScale = 0.53f;

    private const float Landed = 0.2f;
    private const float Opening = 0.38f;
    private const float Settled = 0.6f;

    /// <summary>Longer than any chest is shown.</summary>
    private const float End = 3;

    public static IReadOnlyDictionary<string, PartAnimation> Build() =>
        Enumerable.Range(1, Tiers).ToDictionary(tier => $"tier{tier}", Open);

    private static PartAnimation Open(int tier) => new(
        new PartTrack(Chest, PartValue.Y, new(0, OfferRise), new(Landed, 0, Ease.InQuad)),
        new PartTrack(
            Chest, PartValue.ScaleX, new(0, OfferScale), new(Landed, 1, Ease.InQuad), new(0.28f, 1.09f),
            new(Opening, 0.95f), new(Settled, 1, Ease.OutBack)),
        new PartTrack(
            Chest, PartValue.ScaleY, new(0, OfferScale), new(Landed, 1, Ease.InQuad), new(0.28f, 0.86f),
            new(Opening, 1.1f), new(Settled, 1, Ease.OutBack)),
        Switch(Closed, from: 1, to: 0),
        Switch(Opened, from: 0, to: 1),
        Appear(Light),
        Appear(Ray1),
        Appear(Ray2),
        Grow(PartValue.ScaleX),
        Grow(PartValue.ScaleY),
        new PartTrack(Ray1, PartValue.Turn, new(0, 0), new(End, -60, Ease.Linear)),
        new PartTrack(Ray2, PartValue.Turn, new(0, 0), new(End, 60, Ease.Linear)))
    {
        Pictures = new Dictionary<string, Sprite>
        {
            [Closed] = Look.Sprite($"chest-{tier}"),
            [Opened] = Look.Sprite($"chest-{tier}-open"),
        },
    };

    /// <summary>
    /// Runs from 0.35 to 0.38, so the closed and the opened picture cross over just as the chest is
    /// stretched most.
    /// </summary>
    private static PartTrack Switch(string part, float from, float to) =>
        new(part, PartValue.Alpha, new(Opening - 0.03f, from), new(Opening, to));

    private static PartTrack Appear(string part) =>
        new(part, PartValue.Alpha, new(Opening - 0.03f, 0), new(Settled, 1, Ease.OutQuad));

    private static PartTrack Grow(PartValue value) =>
        new(Light, value, new(Opening - 0.03f, 0.3f), new(Settled, 1, Ease.OutBack));
}
