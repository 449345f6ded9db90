using Engine;
using Kit;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>The list of all classic levels, one page a theme. Those that the player has reached can be played again.
/// </summary>
public sealed class LevelsPanel : LevelChoicePanel
{
    private const string FooterBan = "levels-panel-footer-ban";
    private const string MrecBan = "levels-panel-mrec-ban";

    public PageScroller horizontalScroll = null!;
    public Button previousScreenButton = null!;
    public Button nextScreenButton = null!;
    public Label themeTitle = null!;

    /// <summary>Makes a page in its place in the scroller.</summary>
    public Func<UiRect, LevelsPage> templatePage = null!;

    /// <summary>Makes the dot of one more page.</summary>
    public Func<Toggle> templatePageToggle = null!;

    private readonly List<(BaseJourneyTheme Theme, LevelsPage Page, Toggle Toggle)> _pages = [];

    protected override IReadOnlyList<(HVAdType Type, AdVisibilityBan Ban)> Bans { get; } =
        [(HVAdType.Banner, new AdVisibilityBan(FooterBan)), (HVAdType.MediumRect, new AdVisibilityBan(MrecBan))];

    protected override AppScreen Screen => AppScreen.Levels;
    protected override bool InJourney => false;

    /// <summary>Makes the pages ahead of the first opening.</summary>
    public void SetupPages()
    {
        // What is inactive would only be made when it opens.
        container.SetActive(true);
        foreach (var theme in DataManager.Get!.GetMainJourney().themes.Where(theme => theme.levelsInJourney.Count > 0))
        {
            var number = _pages.Count;
            var page = templatePage(horizontalScroll.AddPage(theme.journeyId));
            var toggle = templatePageToggle();
            toggle.Changed = _ =>
            {
                // Also when it was lit already.
                toggle.SetSilently(true);
                horizontalScroll.GoToPage(number);
            };
            _pages.Add((theme, page, toggle));
        }
        container.SetActive(false);
    }

    /// <summary>Shows anew which levels are open, after a tester has opened or locked them.</summary>
    public void SetupButtonsInDebug()
    {
        if (isPanelOpen)
        {
            ShowLevels();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        previousScreenButton.AddListenerWithMenuNavigationSound(
            () => horizontalScroll.GoToPage(horizontalScroll.CurrentPage - 1));
        nextScreenButton.AddListenerWithMenuNavigationSound(
            () => horizontalScroll.GoToPage(horizontalScroll.CurrentPage + 1));
        horizontalScroll.PageChanged = OnPageChange;
        horizontalScroll.BecameVisible = page => ShowPage(page);
        horizontalScroll.BecameInvisible = page => _pages[page].Page.OnBecameInvisible();
    }

    /// <summary>Opens where the level is that the player has still to win.</summary>
    protected override void ShowLevels()
    {
        var next = DataManager.Get!.GetMainData().GetLastUnlockedLevel();
        var (page, level) = next.isComplete
            ? (0, 0)
            : (_pages.FindIndex(entry => entry.Theme.journeyId == next.journeyId), next.levelIndexInJourney);
        horizontalScroll.GoToPage(page, atOnce: true);
        OnPageChange(horizontalScroll.CurrentPage);
        ShowPage(horizontalScroll.CurrentPage);
        _pages[horizontalScroll.CurrentPage].Page.GoToLevel(level);
    }

    private void ShowPage(int page) =>
        _pages[page].Page.OnBecameVisible(_pages[page].Theme.levelProgressDatas, ClosePanelAndOpenLevel);

    private void OnPageChange(int page)
    {
        var theme = _pages[page].Theme;
        themeTitle.Text = theme.journeyName;
        background.ShowBehindLevels(theme.GetThemeAssets().look, isPanelOpen ? Motion.Slide : 0);
        previousScreenButton.Object.SetActive(page > 0);
        nextScreenButton.Object.SetActive(page < _pages.Count - 1);
        foreach (var (number, entry) in _pages.Index())
        {
            entry.Toggle.SetSilently(number == page);
        }
    }

    private void ClosePanelAndOpenLevel(LevelInformation level) =>
        PlayLevel(level, InterstitialMoment.BeforeListedLevel);
}
