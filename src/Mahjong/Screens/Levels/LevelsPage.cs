using Engine;

namespace Mahjong;

/// <summary>The levels of one theme. Only while the page is in view it has buttons, which all pages share.</summary>
public sealed class LevelsPage : Component
{
    public RecyclingGrid scrollRect = null!;
    public ObjectPooler pooler = null!;

    /// <summary>Shows the levels as they stand now.</summary>
    /// <param name="levels">What the player has reached in them.</param>
    /// <param name="open">Opens a level.</param>
    public void OnBecameVisible(IReadOnlyList<LevelProgressData> levels, Action<LevelInformation> open)
    {
        scrollRect.SetCell = (cell, index) => cell.Get<LevelButton>()!.Setup(levels[index], open);
        scrollRect.Show(levels.Count);
    }

    /// <summary>Scrolls to a level that is out of view.</summary>
    public void GoToLevel(int index) => scrollRect.BringIntoView(index);

    public void OnBecameInvisible() => scrollRect.Clear();

    protected override void OnCreated()
    {
        scrollRect.TakeCell = () => pooler.GetPooledSceneObject()!;
        scrollRect.GiveBackCell = pooler.MoveBackToPool;
    }
}
