/*
 * Builds the canvas for rising points, with a pool of popups and the component that takes one from
 * it whenever the player scores. The canvas takes no input, so taps are not caught by the points.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the points that rise from a match are built.</summary>
public static class ScoreTemplates
{
    private const int MadeAhead = 3;
    private const int LastBadge = 10;

    public static void Build(MahjongEventsManager events)
    {
        var canvas = ScreenLayer.Score.AddCanvas("Points");
        canvas.TakesInput = false;
        canvas.Object.Add(new ObjectPooler
        {
            itemToPool = new PoolItem(BuildPopup, MadeAhead),
            pooledObjectsParent = canvas.Object,
        });
        // Comes after the pooler, which PointsBubblePopup looks up on this same object when it is
        // created.
        events.onPlayerScored.Listen(canvas.Object.Add<PointsBubblePopup>().OnPlayerScored);
    }

    private static SceneObject BuildPopup(SceneObject parent)
    {
        var popup = parent.Rect!.Add("Points", Anchor.Center, 0, 0, 360, 240);
        popup.Object.Add<CanvasGroup>();
        var points = popup.AddLabel(
            "",
            new TextStyle { Font = "head", Size = 104, Color = Color.Parse("#ffe08a"), Outline = Color.Parse("#3a1d12") },
            Anchor.Center, 0, 0, 360, 140);
        var badge = popup.AddPart("combo-2", Anchor.Center, 0, 92, 170, 102);
        // The range has LastBadge - 1 = 9 entries, which gives the sprites combo-2 to combo-10.
        popup.Object.Add(new PointsPopup
        {
            pointsTMP = points,
            comboImage = badge,
            comboImages = Enumerable.Range(2, LastBadge - 1).Select(combo => Look.Sprite($"combo-{combo}")).ToArray(),
        });
        return popup.Object;
    }
}
