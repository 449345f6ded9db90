using Engine;
using Kit;

namespace Mahjong;

/// <summary>Paints the background of the game in the look of the theme that is played.</summary>
public sealed class GameBackgroundController : Component
{
    public Backdrop background = null!;

    private string _currentJourneyId = "";

    /// <summary>Shows this theme. That of a month only counts while its journey is played.</summary>
    public void SetTheme(BaseJourneyTheme journeyTheme)
    {
        if (journeyTheme.journeyId != _currentJourneyId
            && (journeyTheme is not MonthlyJourneyTheme || DataManager.Get!.GetIsInJourney()))
        {
            _currentJourneyId = journeyTheme.journeyId;
            UpdateBackground(journeyTheme);
        }
    }

    public void UpdateBackground(BaseJourneyTheme journey) => background.Show(journey.GetThemeAssets().look);
}
