using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>The studio's other games on a card over this one. Advertisements that lie on the display are out of sight
/// meanwhile. A display that is wider than high shows all games, in one row as far as there is room.</summary>
public sealed class UiMiniStoreIconsPanel : UiAppIconsPanel, IBackButtonListener
{
    /// <summary>So many fit on a display that is higher than wide.</summary>
    private const int MaxApps = 6;

    private const int AppsInRow = 9;
    private const string LocationName = "MiniStorePanelIcons";

    /// <summary>Dims what is behind. A tap on it closes the panel.</summary>
    public PointerTrigger background = null!;

    public Button close = null!;

    /// <summary>Holds the icons.</summary>
    public GridLayout gridLayoutGroup = null!;

    /// <summary>Moves a row that is too long.</summary>
    public ScrollView scrollView = null!;

    /// <summary>Whether games for which a row has no room wait in a second one, instead of moving into view.</summary>
    public bool useExpandMethod;

    /// <summary>Shows the second row.</summary>
    public Button expandArrow = null!;

    /// <summary>Takes the second row away again.</summary>
    public Button shrinkArrow = null!;

    private readonly AdVisibilityBan _adVisibilityBan = new("CP mini store is open");
    private string _openedFrom = "";
    private bool _iconClicked;

    public event Action? OnOpen;
    public event Action? OnClose;

    /// <summary>The panel is out of sight.</summary>
    public event Action? OnCloseAnimationFinish;

    private Canvas Canvas => Object.Get<Canvas>()!;

    private bool IsLandscape => Canvas.Rect.Width > Canvas.Rect.Height;

    private bool HasSecondRow => useExpandMethod && IsLandscape && Buttons.Count > AppsInRow;

    /// <summary>The room for one row, on a display that is wider than high.</summary>
    private Vector2 RowSize
    {
        get
        {
            var side = Game.Display.SafeArea.Width < Game.Display.Width ? 0.1f : 0.05f;
            return Canvas.Rect.Size * new Vector2(1 - 2 * side, Native.IsTablet ? 0.2f : 0.25f);
        }
    }

    /// <param name="openedFrom">What has led the player here, for reports.</param>
    public void Open(string openedFrom = "internal")
    {
        if (IsOpen)
        {
            return;
        }
        IsOpen = true;
        Ads.Instance.AddVisibilityBanOnAds(_adVisibilityBan);
        BackButtonController.Instance.Register(this);
        if (IsLandscape)
        {
            Fill();
            AdaptToLandscape();
        }
        else
        {
            Fill(MaxApps);
            AdaptToPortrait();
        }
        Show(Buttons);
        HideSecondRow();
        TakeInput(true);
        foreach (var app in Buttons.Select(button => button.AppData).Where(app => !string.IsNullOrEmpty(app.Id)))
        {
            Analytics.CrossPromotionStoreImpression(GetStoreId(app), LocationName);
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
        content.ScaleTo(0, MoveSeconds).With(Ease.InBack).InRealTime().WhenDone(() =>
        {
            content.SetActive(false);
            Game.Log.Guard(OnCloseAnimationFinish);
        });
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
        expandArrow.Clicked += ExpandLandscape;
        shrinkArrow.Clicked += ShrinkLandscape;
        ShowArrow(null);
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

    private void ExpandLandscape()
    {
        ShowArrow(shrinkArrow);
        Resize(RowSize * new Vector2(1, 2));
        PopUp(Buttons.Skip(AppsInRow));
    }

    private void ShrinkLandscape()
    {
        ShowArrow(expandArrow);
        Resize(RowSize);
        HideSecondRow();
    }

    private void ShowArrow(Button? arrow)
    {
        expandArrow.Object.SetActive(arrow == expandArrow);
        shrinkArrow.Object.SetActive(arrow == shrinkArrow);
    }

    private void Resize(Vector2 size)
    {
        const float seconds = 0.25f;
        content.Rect!.ResizeTo(size, seconds).With(Ease.InOutCubic).InRealTime();
    }

    private void HideSecondRow()
    {
        foreach (var button in HasSecondRow ? Buttons.Skip(AppsInRow) : [])
        {
            Hide(button.Object);
        }
    }

    /// <summary>Gives the icons a row. One that is too long begins with the first of them.</summary>
    private void AdaptToLandscape()
    {
        const float side = 30;
        const float leastGap = 24;
        const float gapInLongRow = 57.5f;
        const float rowOverlap = 15;
        var size = RowSize;
        var columns = HasSecondRow ? AppsInRow : Buttons.Count;
        var cell = (HasSecondRow ? 0.6f : 0.75f) * size.Y;
        var gap = (size.X - 2 * side - columns * cell) / Math.Max(1, columns - 1);
        gap = gap < leastGap ? gapInLongRow : gap;
        content.Rect!.SizeDelta = size;
        gridLayoutGroup.Columns = columns;
        gridLayoutGroup.Padding = new Margins(side, MathF.Truncate(0.1f * size.Y), side, 0);
        gridLayoutGroup.CellSize = new Vector2(cell);
        gridLayoutGroup.Spacing = new Vector2(gap, size.Y - rowOverlap - cell);
        scrollView.Content.SizeDelta = new Vector2(2 * side + columns * (cell + gap) - gap - size.X, 0);
        scrollView.NormalizedPosition = Vector2.Zero;
        ShowArrow(HasSecondRow ? expandArrow : null);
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
