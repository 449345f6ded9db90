using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the points that rise from a match are built.</summary>
public static class ScoreTemplates
{
    private const int MadeAhead = 3;
    private const int LastBadge = 10;

    private static readonly (float X, float Y, float Size)[] Sparks =
        [(-210, 156, 52), (220, 126, 68), (-240, -64, 40), (250, -74, 48), (160, 216, 36)];

    public static void Build(MahjongEventsManager events)
    {
        var canvas = ScreenLayer.Score.AddCanvas("Points");
        canvas.TakesInput = false;
        canvas.Object.Add(new ObjectPooler
        {
            itemToPool = new PoolItem(BuildPopup, MadeAhead),
            pooledObjectsParent = canvas.Object,
        });
        events.onPlayerScored.Listen(canvas.Object.Add<PointsBubblePopup>().OnPlayerScored);
    }

    private static SceneObject BuildPopup(SceneObject parent)
    {
        var popup = parent.Rect!.Add("Points", Anchor.Center, 0, 0, 560, 560);
        popup.Object.Add<CanvasGroup>();
        popup.AddPart("glow", Anchor.Center, -20, 16, 560, 560).SetAlpha(0.8f);
        var points = popup.AddLabel(
            "",
            new TextStyle { Font = "head", Size = 150, Color = Color.Parse("#ffe08a"), Outline = Color.Parse("#3a1d12") },
            Anchor.Center, 0, 0, 560, 200);
        var badge = popup.AddPart("combo-2", Anchor.Center, 0, 130, 260, 156);
        foreach (var (x, y, size) in Sparks)
        {
            popup.AddPart("spark", Anchor.Center, x, y, size, size);
        }
        popup.Object.Add(new PointsPopup
        {
            pointsTMP = points,
            comboImage = badge,
            comboImages = Enumerable.Range(2, LastBadge - 1).Select(combo => Look.Sprite($"combo-{combo}")).ToArray(),
        });
        return popup.Object;
    }
}
