using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>Lays the winding path of the map, with a button for each level, from the top down.</summary>
public sealed class JourneyPathCreator : Component
{
    private const int LevelsOnBend = 2;

    /// <summary>Free room above and below the path.</summary>
    private const float Margin = 76;

    /// <summary>What stands beside the bends, in turns, with its size.</summary>
    private static readonly (bool IsTree, float Size)[] Scenery = [(true, 0.98f), (false, 0.74f), (true, 0.86f)];

    /// <summary>Holds the path and becomes as high as it.</summary>
    public UiRect pathsParent = null!;

    /// <summary>Replaces the path. The buttons are in the order of the levels, each on its piece of the path.</summary>
    public List<JourneyLevelButton> CreatePath(int levelCount, ThemeAssets theme)
    {
        foreach (var piece in pathsParent.Object.Children.ToArray())
        {
            piece.Destroy();
        }
        var buttons = new List<JourneyLevelButton>();
        var top = Margin;
        AddPiece("path-start");
        // The last one or two levels lie at the end of the path.
        for (var bend = 0; bend < (levelCount - 1) / LevelsOnBend; bend++)
        {
            var isLeft = bend % 2 == 0;
            var piece = AddPiece(isLeft ? "path-left" : "path-right");
            AddScenery(piece, theme, isLeft ? 306 : -328, bend);
            AddLevels(piece, LevelsOnBend);
        }
        var last = AddPiece("path-last");
        var left = levelCount - buttons.Count;
        if (left == LevelsOnBend)
        {
            last.AddPart("path-last-line", Anchor.Center, 0, 0);
        }
        AddLevels(last, left);
        pathsParent.SizeDelta = pathsParent.SizeDelta with { Y = top + Margin };
        return buttons;

        UiRect AddPiece(string part)
        {
            var height = Look.Part(part).body.Y;
            var piece = pathsParent.AddPart(part, Anchor.Top, 0, -top - height / 2).Rect;
            // What hangs over the next piece is not covered by it.
            piece.Object.SiblingIndex = 0;
            top += height;
            return piece;
        }

        void AddLevels(UiRect piece, int count)
        {
            foreach (var place in Look.Part(piece.Object.Name).places.OrderBy(place => place.Y).Take(count))
            {
                buttons.Add(JourneyTemplates.AddLevelButton(piece, place * new Vector2(1, -1)));
            }
        }
    }

    private static void AddScenery(UiRect piece, ThemeAssets theme, float x, int bend)
    {
        const float rise = 44;
        var (isTree, size) = Scenery[bend % Scenery.Length];
        var sprite = isTree ? theme.tree : Look.Sprite("map-lantern");
        piece.Add("Scenery", Anchor.Center, x, rise, sprite.Size.X * size, sprite.Size.Y * size).Object.Add<Image>(
            image =>
            {
                image.Sprite = sprite;
                image.CatchesHits = false;
            });
    }
}
