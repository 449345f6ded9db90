using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Announces the journey of a new month, once, and leads to it.</summary>
public sealed class NewJourneyPopup : PanelWithBackground, IDataPersistable
{
    private const string NewJourneyPopupForJourneyDataCacheKey = "new-journey-popup";
    private const string YearKey = "new-journey-popup-year";

    public Image journeyIcon = null!;
    public Label journeyName = null!;
    public Button playNowButton = null!;
    public Button closeButton = null!;

    /// <summary>Keeps taps off that were meant for the board, or for a screen in whose place this opens.</summary>
    public TapGuard tapGuard = null!;

    private Color _defaultBackgroundColor;

    /// <summary>The journey that was announced last.</summary>
    private string _journeyId = "";
    private int _year;

    private static GameManager Manager => GameManager.Get!;
    private static DataManager Data => DataManager.Get!;

    /// <summary>Tells of the journey once, and as often as somebody is left without a level by the end of his
    /// month.</summary>
    public void EnablePanel()
    {
        var months = Data.GetMonthlyJourney();
        var journey = months.GetCurrentJourney();
        var isKnown = (_journeyId, _year) == (journey.journeyId, Data.JourneyYear)
            && months.GetPlayableThemes().Count >= 2;
        if (isKnown && !Data.HasMonthEnded)
        {
            return;
        }
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.NewJourney));
        (_journeyId, _year) = (journey.journeyId, Data.JourneyYear);
        Save();
        var theme = journey.GetThemeAssets();
        journeyIcon.Sprite = theme.themePanelIcon;
        journeyName.Text = theme.Title;
        // The level behind it belongs to a month that has ended.
        var hidesGame = Data.GetIsInJourney();
        background.Color = hidesGame ? Color.White : _defaultBackgroundColor;
        gradientBackground.Keys = hidesGame ? theme.backgroundGradient : [];
        tapGuard.Begin();
        ShowPanel();
    }

    public void Save()
    {
        Game.Preferences.SetText(NewJourneyPopupForJourneyDataCacheKey, _journeyId);
        Game.Preferences.SetInt(YearKey, _year);
        Game.Preferences.Flush();
    }

    public void Load()
    {
        _journeyId = Game.Preferences.GetText(NewJourneyPopupForJourneyDataCacheKey);
        _year = Game.Preferences.GetInt(YearKey, missing: Game.Clock.GetLocalNow().Year);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _defaultBackgroundColor = background.Color;
        playNowButton.AddListenerWithButtonSound(() => HidePanel(() => SetGameMode(true)));
        closeButton.AddListenerWithMenuNavigationSound(() => HidePanel(() =>
        {
            if (Data.GetIsInJourney())
            {
                SetGameMode(false);
            }
        }));
        Load();
    }

    private static void SetGameMode(bool inJourney)
    {
        Data.GetMonthlyJourneyData().firstTime = !inJourney;
        Manager.PlayOn(inJourney);
    }
}
