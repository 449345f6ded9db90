/*
 * Shows how many levels are still to be won before the journey opens, with the current journey's
 * emblem. EnablePanel gets the count from the event and fills in the text before it shows the
 * panel; the confirm button only hides it.
 */
using System.Globalization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Tells a player how far it is to the monthly journey.</summary>
public sealed class LevelsUntilUnlockJourney : PanelWithBackground
{
    public Label playMoreText = null!;
    public Image journeyIconImage = null!;
    public Button confirmButton = null!;

    /// <summary>
    /// Looked up at each reading, as are the two words below, so nothing is kept from an earlier
    /// showing.
    /// </summary>
    private static string _message => LocalizationController.Get(
        "ma_unlock_journey_panel_play_more_text", "Play {0} more {1} to unlock Journey!")!;

    private static string _oneLevelstring =>
        LocalizationController.Get("ma_unlock_journey_panel_one_level", "level")!;

    private static string _pluralLevelString =>
        LocalizationController.Get("ma_unlock_journey_panel_more_levels", "levels")!;

    public void EnablePanel(int levelsUntilUnlock)
    {
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.PlayMoreLevelsToUnlockJourney));
        // A count of 5 gives "Play 5 more levels to unlock Journey!" in the fallback text; 1, and
        // also 0, take the singular.
        playMoreText.Text = string.Format(
            CultureInfo.InvariantCulture, _message, levelsUntilUnlock,
            levelsUntilUnlock < 2 ? _oneLevelstring : _pluralLevelString);
        journeyIconImage.Sprite =
            DataManager.Get!.GetMonthlyJourney().GetCurrentJourney().GetThemeAssets().themePanelIcon;
        ShowPanel();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.AddListenerWithButtonSound(() => HidePanel());
    }
}
