using Engine;

namespace Mahjong;

/// <summary>How far the player has come in the month: a piece of bar before each chest, and a ring around the chest that
/// closes when its level is won.</summary>
public sealed class JourneyProgressBar : Component
{
    public IReadOnlyList<Image> journeyProgressBars = [];

    /// <summary>The last chest has none: it is the end of the bar.</summary>
    public IReadOnlyList<Image> journeyChestProgressCircle = [];
    public IReadOnlyList<Image> chests = [];

    /// <summary>The levels that hold the chests, as many as the bar has places.</summary>
    private int[] chestLevels = [];
    private float levelsDone;

    public void SetChests(IEnumerable<int> levels) => chestLevels = [.. levels.Take(chests.Count)];

    /// <summary>Shows so many levels as won, the last one perhaps only in part.</summary>
    public void Show(float levels)
    {
        levelsDone = levels;
        var start = 0;
        for (var i = 0; i < chests.Count; i++)
        {
            if (i >= chestLevels.Length)
            {
                journeyProgressBars[i].FillAmount = 0;
                continue;
            }
            var chestLevel = chestLevels[i];
            var hasRing = i < journeyChestProgressCircle.Count;
            var end = hasRing ? chestLevel : chestLevel + 1;
            journeyProgressBars[i].FillAmount = end > start ? (levels - start) / (end - start) : levels >= end ? 1 : 0;
            if (hasRing)
            {
                journeyChestProgressCircle[i].FillAmount = levels - chestLevel;
            }
            chests[i].Sprite = Chests.GetSprite(i, isOpen: levels > chestLevel);
            start = chestLevel + 1;
        }
    }

    public Tween GrowTo(int levels, float seconds) =>
        Game.Tweens.Value(() => levelsDone, Show, levels, seconds, this).InRealTime();
}
