namespace Mahjong;

/// <summary>More settings, which cover the list. While it is on top, the bar above belongs to it.</summary>
public abstract class SettingsSubPanel : AbstractShowable
{
    protected ISubPanelParent SubPanelParent { get; private set; } = null!;

    /// <summary>The key of the bar's title; without one the title stays.</summary>
    protected virtual string? TitleKey => null;

    public void SetupSubPanel(ISubPanelParent subPanelParent)
    {
        SubPanelParent = subPanelParent;
        ShareCommonBlocker = false;
    }

    protected override void OnBeforeShow()
    {
        base.OnBeforeShow();
        var bar = SubPanelParent.SettingsTopBar;
        bar.SetTitle(TitleKey);
        bar.SetBtnBack(OnBackButtonPressed);
        TakeControlOfSecondaryButton(bar.SetSecondaryButton);
    }

    protected override void OnBeforeHide()
    {
        base.OnBeforeHide();
        SubPanelParent.RemoveSubPanel(this);
    }

    /// <param name="func">Gives the bar's second button a text and something to do; without that it is hidden.</param>
    protected virtual void TakeControlOfSecondaryButton(Action<string, Action?> func) => func("", null);
}
