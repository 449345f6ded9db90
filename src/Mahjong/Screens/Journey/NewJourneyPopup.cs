using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Announces the journey of a new month, once, and leads to it.</summary>
public sealed class NewJourneyPopup : PanelWithBackground, IDataPersistable
{
    private const string NewJourneyPopupForJourneyDataCacheKey = "new-journey-popup";

    public Image journeyIcon = null!;
    public Label journeyName = null!;
    public Button playNowButton = null!;
    public Button closeButton = null!;

    private Color _defaultBackgroundColor;

    /// <summary>The journey that was announced last.</summary>
    private string _journeyId = "";

    private static GameManager Manager => GameManager.Get!;
    private static DataManager Data => DataManager.Get!;

    public void EnablePanel()
    {
        var months = Data.GetMonthlyJourney();
        var journey = months.GetCurrentJourney();
        if (_journeyId == journey.journeyId && months.GetPlayableThemes().Count >= 2)
        {
            return;
        }
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.NewJourney));
        _journeyId = journey.journeyId;
        Save();
        var theme = journey.GetThemeAssets();
        journeyIcon.Sprite = theme.themePanelIcon;
        journeyName.Text = theme.Title;
        // The level behind it belongs to a month that has ended.
        var hidesGame = Data.GetIsInJourney();
        background.Color = hidesGame ? Color.White : _defaultBackgroundColor;
        gradientBackground.Keys = hidesGame ? theme.backgroundGradient : [];
        ShowPanel();
    }

    public void Save()
    {
        Game.Preferences.SetText(NewJourneyPopupForJourneyDataCacheKey, _journeyId);
        Game.Preferences.Flush();
    }

    public void Load() => _journeyId = Game.Preferences.GetText(NewJourneyPopupForJourneyDataCacheKey);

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
