/*
 * Takes icon and title from the current theme at each opening, so that a new month needs no
 * rebuilding; the button merely hides the panel.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Tells a player who has finished this month's journey when the next one begins.</summary>
public sealed class EndJourneyPopup : PanelWithBackground
{
    public Image journeyIcon = null!;
    public Label journeyName = null!;
    public Button okButton = null!;

    public void EnablePanel()
    {
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.EndOfJourney));
        var theme = DataManager.Get!.GetMonthlyJourney().GetCurrentJourney().GetThemeAssets();
        // Filled before ShowPanel, so that the panel does not open with the previous content.
        journeyIcon.Sprite = theme.themePanelIcon;
        journeyName.Text = theme.Title;
        ShowPanel();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.AddListenerWithButtonSound(() => HidePanel());
    }
}
