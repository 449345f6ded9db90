using System.Numerics;

namespace Engine;

/// <summary>
/// Makes pages of the content of the horizontal <see cref="ScrollView"/> on the same object: each has the size of the
/// view, and the view comes to rest only where one of them fills it.
/// </summary>
public sealed class PageScroller : Component, IPointerDrag, IPointerWheel
{
    private const float SlideSeconds = 0.3f;

    /// <summary>The part of a page by which the player must pull it to turn it.</summary>
    private const float PullToTurn = 0.15f;

    /// <summary>The part of a page that may be in view without being seen.</summary>
    private const float Unseen = 0.001f;

    private readonly List<UiRect> pages = [];
    private ScrollView view = null!;
    private Tween? slide;
    private float grippedAt;
    private (int First, int Last) seen = (0, -1);

    /// <summary>The page that fills the view, or will when the pages stand still.</summary>
    public int CurrentPage { get; private set; }

    public int PageCount => pages.Count;

    /// <summary>Hears of another current page, whether the player or the program has turned to it.</summary>
    public Action<int>? PageChanged { get; set; }

    /// <summary>Hears of each page that comes into view, also of one that only passes.</summary>
    public Action<int>? BecameVisible { get; set; }

    public Action<int>? BecameInvisible { get; set; }

    private float PageWidth => Object.Rect!.Width;

    /// <summary>Which page stands at the left edge, with the part of it that is already beyond.</summary>
    private float Place => -view.Content.AnchoredPosition.X / PageWidth;

    /// <summary>Adds a page behind the others.</summary>
    public UiRect AddPage(string name)
    {
        var page = UiRect.Create(name, view.Content.Object);
        pages.Add(page);
        Arrange();
        return page;
    }

    /// <param name="page">The page to turn to; the nearest one when there is none of this number.</param>
    /// <param name="atOnce">Without a movement.</param>
    public void GoToPage(int page, bool atOnce = false)
    {
        page = Math.Clamp(page, 0, pages.Count - 1);
        var isAnother = page != CurrentPage;
        CurrentPage = page;
        slide?.Kill();
        if (atOnce)
        {
            StandAtCurrentPage();
        }
        else
        {
            slide = view.Content.MoveAnchoredXTo(-page * PageWidth, SlideSeconds).With(Ease.OutCubic).InRealTime();
        }
        if (isAnother)
        {
            PageChanged?.Invoke(page);
        }
    }

    public void OnBeginDrag(PointerEvent e)
    {
        slide?.Kill();
        grippedAt = Place;
    }

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        var pulled = Place - grippedAt;
        GoToPage((int)(pulled > PullToTurn ? MathF.Ceiling(Place)
            : pulled < -PullToTurn ? MathF.Floor(Place)
            : MathF.Round(Place)));
    }

    public void OnWheel(Vector2 steps) => GoToPage(CurrentPage + Math.Sign(steps.X - steps.Y));

    protected internal override void OnCreated()
    {
        view = Object.Get<ScrollView>()!;
        (view.IsHorizontal, view.IsVertical, view.HasInertia) = (true, false, false);
        view.Content.AnchorMin = Vector2.Zero;
        view.Content.AnchorMax = new Vector2(0, 1);
        view.Content.Pivot = new Vector2(0, 0.5f);
        Object.Rect!.Resized += Arrange;
    }

    protected internal override void OnLateFrame() => TellWhatIsSeen();

    private void Arrange()
    {
        view.Content.SizeDelta = new Vector2(PageWidth * pages.Count, 0);
        for (var i = 0; i < pages.Count; i++)
        {
            pages[i].AnchorMin = new Vector2((float)i / pages.Count, 0);
            pages[i].AnchorMax = new Vector2((float)(i + 1) / pages.Count, 1);
            pages[i].SizeDelta = pages[i].AnchoredPosition = Vector2.Zero;
        }
        StandAtCurrentPage();
    }

    private void StandAtCurrentPage()
    {
        slide?.Kill();
        view.Content.AnchoredPosition = new Vector2(-CurrentPage * PageWidth, 0);
    }

    private void TellWhatIsSeen()
    {
        if (pages.Count == 0)
        {
            return;
        }
        var before = seen;
        var first = Math.Clamp((int)MathF.Floor(Place + Unseen), 0, pages.Count - 1);
        seen = (first, Math.Clamp((int)MathF.Ceiling(Place - Unseen), first, pages.Count - 1));
        if (seen == before)
        {
            return;
        }
        for (var page = before.First; page <= before.Last; page++)
        {
            if (page < seen.First || page > seen.Last)
            {
                BecameInvisible?.Invoke(page);
            }
        }
        for (var page = seen.First; page <= seen.Last; page++)
        {
            if (page < before.First || page > before.Last)
            {
                BecameVisible?.Invoke(page);
            }
        }
    }
}
