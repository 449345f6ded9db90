/*
 * Keeps one map of buttons for the current month and refreshes their state whenever the levels are
 * shown. BuildMap makes the buttons and remembers the progress data they belong to; SetupButtons
 * then gives them state, chests and taps, so it has to follow each BuildMap. When the data manager
 * holds other progress data than the remembered one, the map is out of date: ShowLevels rebuilds
 * it, and a tap on a level leads to the new-journey popup instead of a game.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The map of the monthly journey: its levels along a winding path. A tap on the one that is next plays
/// it.</summary>
public sealed class JourneyPanel : LevelChoicePanel, IDataPersistable
{
    private const string FooterBanReason = "journey-levels-map";
    private const string JourneyStartedDataCacheKey = "journey-started";
    private const string CompleteWord = "Complete";
    private const string LeftWord = " left";

    public ScrollView scrollRect = null!;
    public JourneyPathCreator pathCreator = null!;
    public Image icon = null!;
    public Label journeyTitle = null!;
    public Label remainingJourneyTime = null!;
    public Button infoButton = null!;

    /// <summary>The theme of which this is the map.</summary>
    private MonthlyJourneyTheme _currentJourneyTheme = null!;

    /// <summary>The player's progress in it. When he has another one, the month has ended.</summary>
    private Data? _progress;
    private List<JourneyLevelButton> _levelButtons = [];

    /// <summary>Whether the start of this journey has been reported.</summary>
    private bool _journeyStarted;

    public IReadOnlyList<JourneyLevelButton> LevelButtons => _levelButtons;

    protected override IReadOnlyList<(HVAdType Type, AdVisibilityBan Ban)> Bans { get; } =
        [(HVAdType.Banner, new AdVisibilityBan(FooterBanReason))];

    protected override AppScreen Screen => AppScreen.JourneyLevels;
    protected override bool InJourney => true;

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    /// <summary>
    /// Also true before the first BuildMap, while nothing is remembered, so ShowLevels can make the
    /// map itself.
    /// </summary>
    private bool HasMonthEnded => DataManager.Get!.GetMonthlyJourneyData() != _progress;

    /// <summary>Makes the map ahead of its first opening.</summary>
    public void OnJourneyDataLoaded()
    {
        // What is inactive would only be made when it opens.
        container.SetActive(true);
        // Remembers the progress too, so that the first opening in the same month keeps the stored
        // start flag.
        BuildMap();
        SetupButtons();
        container.SetActive(false);
    }

    /// <summary>
    /// A time such as "2D 5H" becomes "2d 5h left"; the word for a finished journey stays as it is.
    /// </summary>
    public void UpdateJourneyTimer(string text) => remainingJourneyTime.Text =
        text.Equals(CompleteWord, StringComparison.OrdinalIgnoreCase) ? text : text.ToLowerInvariant() + LeftWord;

    public void Save()
    {
        Game.Preferences.SetInt(JourneyStartedDataCacheKey, _journeyStarted ? 1 : 0);
        Game.Preferences.Flush();
    }

    public void Load() => _journeyStarted = Game.Preferences.GetInt(JourneyStartedDataCacheKey) == 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        Load();
        infoButton.AddListenerWithButtonSound(
            () => Events.ShowGenericMessagePopup(GenericModals.JourneyInfo, this));
    }

    protected override void ShowLevels()
    {
        if (HasMonthEnded)
        {
            // The new month has a start of its own to report. Saved at once, so that a restart
            // does not bring back the old flag.
            _journeyStarted = false;
            Save();
            BuildMap();
        }
        if (SetupButtons() is { } next)
        {
            // Scrolls to the button's parent, the whole piece of the path on which it lies.
            scrollRect.BringChildToViewport(next.Object.Parent!.Rect!);
        }
    }

    private void BuildMap()
    {
        var data = DataManager.Get!;
        _progress = data.GetMonthlyJourneyData();
        _currentJourneyTheme = data.GetMonthlyJourney().GetCurrentJourney();
        var theme = _currentJourneyTheme.GetThemeAssets();
        background.ShowBehindLevels(theme.look);
        icon.Sprite = theme.themePanelIcon;
        journeyTitle.Text = theme.Title;
        _levelButtons = pathCreator.CreatePath(_currentJourneyTheme.levelsInJourney.Count, theme);
    }

    /// <summary>Returns the level that is next; the last one when all are done.</summary>
    private JourneyLevelButton? SetupButtons()
    {
        // Pairs buttons and levels by position. This must run before the chests are added:
        // SetupButton hides the chest and sets the state that SetAsRewardButton reads.
        foreach (var (button, level) in _levelButtons.Zip(_currentJourneyTheme.levelProgressDatas))
        {
            button.SetupButton(level, ClosePanelAndOpenLevel);
        }
        // The position in the list is the chest, the value its level: with indexes 4 and 9, chest
        // 1 goes on the tenth button.
        foreach (var (chest, level) in _currentJourneyTheme.GetRewardsIndexes().Index())
        {
            _levelButtons[level].SetAsRewardButton(chest, ClaimChest);
        }
        // Null only when the map has no buttons at all.
        return _levelButtons.FindLast(button => button.CurrentState == JourneyLevelButton.State.Unlocked)
            ?? _levelButtons.LastOrDefault();
    }

    /// <summary>
    /// Sets up the buttons again after the claim, so that they follow the changed rewards.
    /// </summary>
    private void ClaimChest(int chest) => Events.OpenBonusChestOffer(
        Chests.GetOffer(chest) with { onClosePanelClaimed = () => SetupButtons() }, this);

    private void ClosePanelAndOpenLevel(LevelInformation level)
    {
        // The buttons still carry the old month's levels, so none is played. The next ShowLevels
        // builds the new map.
        if (HasMonthEnded)
        {
            // While the map was open.
            DisablePanel(() => Events.ShowNewJourneyPopup(this));
            return;
        }
        ReportStart(level);
        PlayLevel(level, InterstitialMoment.BeforeMonthlyLevel);
    }

    private void ReportStart(LevelInformation level)
    {
        // Only the first level counts as the start, and once a month; a later level leaves the
        // flag alone.
        if (_journeyStarted || level.LevelIndexInJourney != 0)
        {
            return;
        }
        _journeyStarted = true;
        Save();
        // Read outside the lambda, so that the event carries the month of this tap whenever the
        // lambda runs.
        var journeyId = DataManager.Get!.MonthIdForAnalytics;
        GameManager.Get!.SendAnalyticEvent(() => Analytics.SendJourneyStartEvent(journeyId));
    }
}
