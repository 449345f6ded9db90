/*
 * Shows the results after a won journey level and decides where the player goes next. EnablePanel
 * fills the panel with the bar still at its old state, then shows it directly or after the chest
 * offer has been claimed. AnimateProgressBar adds the won level to the bar and only then makes the
 * buttons usable. Continue leads to the new journey, the map, the next journey level or the
 * classic levels.
 */
using System.Globalization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The results of a level of the monthly journey, with the way to the next chest. Before them opens the chest
/// that the level holds.</summary>
public sealed class JourneyResultsPanel : WinPanel
{
    private const string FooterBanReason = "journey-results";

    public Label levelIndexText = null!;
    public JourneyProgressBar progressBar = null!;

    private LevelInformation _currentLevelInformation;

    private InterstitialMoment _moment = InterstitialMoment.AfterJourneyResults;

    protected override AdVisibilityBan FooterBan { get; } = new(FooterBanReason);

    private static MonthlyJourneyTheme CurrentJourney => DataManager.Get!.GetMonthlyJourney().GetCurrentJourney();

    private int LevelIndex => _currentLevelInformation.LevelIndexInJourney;

    /// <summary>Opens after a win in the journey; other levels have results of their own.</summary>
    public void EnablePanel(bool success, LevelProgressData levelData)
    {
        if (!success || !DataManager.Get!.GetIsInJourney())
        {
            return;
        }
        _currentLevelInformation = levelData.LevelInformation;
        levelIndexText.Text = (LevelIndex + 1).ToString(CultureInfo.InvariantCulture);
        ShowTheme(CurrentJourney.themeAssets);
        var chests = CurrentJourney.GetRewardsIndexes();
        progressBar.SetChests(chests);
        // The bar starts without the level just won, and GrowTo later runs from this value. For
        // index 15 the label reads 16 and the bar goes from 15 to 16.
        progressBar.Show(LevelIndex);
        Prepare();
        // IndexOf gives the chest's position among the reward levels, which selects its offer, or
        // -1 for a level without a chest. With a chest, ShowResults runs only as the offer's
        // callback.
        if (chests.IndexOf(LevelIndex) is >= 0 and var chest)
        {
            MahjongEventsManager.Get!.OpenBonusChestOffer(
                Chests.GetOffer(chest) with { onClosePanelClaimed = ShowResults }, this);
        }
        else
        {
            ShowResults();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        continueButton.AddListenerWithButtonSound(Continue);
    }

    protected override void AnimateProgressBar() =>
        progressBar.GrowTo(LevelIndex + 1, ProgressBarAnimDuration).WhenDone(() => SetButtonsInteractable(true));

    private void Continue()
    {
        // After the end of the month the player is told of the new journey at once, without an
        // interstitial.
        if (DataManager.Get!.HasMonthEnded)
        {
            _moment = InterstitialMoment.AfterLaterJourneyResults;
            Leave(() => MahjongEventsManager.Get!.ShowNewJourneyPopup(this));
            return;
        }
        ShowInterstitial(() => Leave(ContinueNextLevel), _moment);
    }

    /// <summary>
    /// The level is finished before the panel hides, and the next step is handed to the hiding.
    /// </summary>
    private void Leave(Action next)
    {
        FinishLevel();
        HidePanelFor(next);
    }

    /// <summary>
    /// The last level is tested first: nothing follows it in the journey, so play goes on in the
    /// classic levels.
    /// </summary>
    private void ContinueNextLevel()
    {
        var chests = CurrentJourney.GetRewardsIndexes();
        if (LevelIndex == CurrentJourney.GetLastLevelIndex())
        {
            Manager.PlayOn(inJourney: false);
        }
        else if (chests.Contains(LevelIndex + 1))
        {
            // A level with a chest costs a video, for which the map asks.
            MahjongEventsManager.Get!.OpenJourneyUI(LeaveJourney, this, fromLoad: false);
        }
        else
        {
            JourneyTimeManager.Get!.UpdateMonthNumber();
            Manager.PlayOn(inJourney: true);
        }
    }

    private static void LeaveJourney()
    {
        Manager.PlayOn(inJourney: false);
        JourneyTimeManager.Get!.UpdateMonthNumber();
    }
}
