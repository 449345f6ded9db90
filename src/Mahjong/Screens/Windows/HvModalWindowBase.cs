using Engine;

namespace Mahjong;

/// <summary>A window with a row of buttons.</summary>
public abstract class HvModalWindowBase : AbstractShowable
{
    public UiRect panel = null!;
    public LayoutGroup buttonsParent = null!;

    /// <summary>The buttons that are offered now.</summary>
    public readonly List<Button> buttons = [];

    protected override void Setup() => CreateChildren();

    protected override void OnBeforeShow()
    {
        base.OnBeforeShow();
        buttonsParent.Object.SetActive(buttons.Count > 0);
    }

    protected abstract void CreateChildren();
}
