using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>The studio's other games on a card over this one. Advertisements that lie on the display are out of sight
/// meanwhile.</summary>
public sealed class UiMiniStoreIconsPanel : UiAppIconsPanel, IBackButtonListener
{
    private const int MaxApps = 6;
    private const string LocationName = "MiniStorePanelIcons";

    /// <summary>Dims what is behind. A tap on it closes the panel.</summary>
    public PointerTrigger background = null!;

    public Button close = null!;

    /// <summary>Holds the icons.</summary>
    public GridLayout gridLayoutGroup = null!;

    private readonly AdVisibilityBan _adVisibilityBan = new("CP mini store is open");
    private string _openedFrom = "";
    private bool _iconClicked;

    public event Action? OnOpen;
    public event Action? OnClose;

    private Canvas Canvas => Object.Get<Canvas>()!;

    /// <param name="openedFrom">What has led the player here, for reports.</param>
    public void Open(string openedFrom)
    {
        if (IsOpen)
        {
            return;
        }
        IsOpen = true;
        Ads.Instance.AddVisibilityBanOnAds(_adVisibilityBan);
        BackButtonController.Instance.Register(this);
        Fill(MaxApps);
        AdaptToPortrait();
        Show(Buttons);
        TakeInput(true);
        foreach (var button in Buttons)
        {
            Analytics.CrossPromotionStoreImpression(GetStoreId(button.AppData), LocationName);
        }
        Game.Log.Guard(OnOpen);
        (_openedFrom, _iconClicked) = (openedFrom, false);
        Analytics.CrossPromotionStoreShow(openedFrom);
    }

    public void Close()
    {
        if (!IsOpen)
        {
            return;
        }
        IsOpen = false;
        Ads.Instance.RemoveVisibilityBanOnAds(_adVisibilityBan);
        BackButtonController.Instance.Unregister(this);
        Game.Tweens.Kill(content);
        content.ScaleTo(0, MoveSeconds).With(Ease.InBack).InRealTime().WhenDone(() => content.SetActive(false));
        TakeInput(false);
        Game.Log.Guard(OnClose);
        if (!_iconClicked)
        {
            Analytics.CrossPromotionStoreShowNoAction(_openedFrom);
        }
    }

    public void OnBackButtonPressed() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        background.Clicked += Close;
        close.Clicked += Close;
        TakeInput(false);
    }

    private protected override void OnIconClicked(GameEntry app)
    {
        _iconClicked = true;
        base.OnIconClicked(app);
    }

    private protected override void OpenStore(GameEntry app) =>
        Analytics.CrossPromotionStoreClick(GetStoreId(app), LocationName);

    private static string GetStoreId(GameEntry app) => (Native.IsIos ? app.TrackId : app.Id) ?? "";

    private void TakeInput(bool isOpen)
    {
        background.Object.SetActive(isOpen);
        Canvas.TakesInput = isOpen;
    }

    /// <summary>Gives the icons two rows of three, in a part of the display that suits its shape.</summary>
    private void AdaptToPortrait()
    {
        const float usualAspect = 1.77f;
        const float longAspect = 2.16f;
        const float cellAspect = 82 / 95f;
        var display = Canvas.Rect.Size;
        var aspect = display.Y / display.X;
        var isLarge = Native.IsTablet && Native.IsIos;
        var side = isLarge ? 0.25f : 0.1f;
        var height = isLarge || MathF.Abs(usualAspect - aspect) >= MathF.Abs(longAspect - aspect) ? 0.25f : 0.3125f;
        var size = display * new Vector2(1 - 2 * side, height);
        content.Rect!.SizeDelta = size;

        var gap = MathF.Truncate(0.05f * size.Y);
        var margin = MathF.Truncate(0.03f * size.X);
        var cell = (size.Y - 0.15f * size.Y) / 2 * new Vector2(cellAspect, 1);
        gridLayoutGroup.Padding = new Margins(margin, MathF.Truncate(0.8f * gap), margin, 0);
        gridLayoutGroup.CellSize = cell;
        gridLayoutGroup.Spacing = new Vector2((size.X - 2 * margin - 3 * cell.X) / 2, gap);
    }
}
