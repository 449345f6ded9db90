/*
 * Runs the menu over a paused level. Both ways in meet in Open, which refreshes the card, shows it
 * and, once ShowPanel calls back, saves the game and attaches the button handlers. These carry
 * fromLoad, which tells whether a level is already open behind the card. The restart question and
 * the new journey are reached through HidePanelFor, so the background stays in place in between.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers what a player can do in the middle of a level. Its buttons answer once it has opened.</summary>
public sealed class PausePanel : PanelWithBackground
{
    private const float OpenAnimationDuration = 0.1f;

    /// <summary>Shown outside of the monthly journey.</summary>
    public IReadOnlyList<SceneObject> normalExclusiveObjects = [];

    /// <summary>Shown in the monthly journey.</summary>
    public IReadOnlyList<SceneObject> inJourneyExclusiveObjects = [];

    public Button settingsButton = null!;
    public Button resumeGameButton = null!;
    public Button replayLevelButton = null!;
    public Button levelsButton = null!;
    public Button journeyButton = null!;
    public Label journeyTitle = null!;
    public Image journeyIcon = null!;
    public Label remainingJourneyTime = null!;

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    /// <summary>
    /// A button that gets a handler belongs here, since RemoveAllListeners clears only these.
    /// </summary>
    private Button[] Buttons =>
        [settingsButton, resumeGameButton, replayLevelButton, levelsButton, journeyButton];

    public void EnablePanel()
    {
        Debug.Log("Enable Pause Panel");
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Pause));
        Open(fromLoad: false);
    }

    /// <summary>Opens over a game that has only just loaded: resuming then opens the level.</summary>
    public void EnablePanelFromLoad()
    {
        Debug.Log("Enable Pause Panel from load");
        Open(fromLoad: true);
    }

    public override void SetTheme(BaseJourneyTheme theme)
    {
        // The base skips a theme it already shows, or a month's theme outside its journey; the
        // card's own parts are refreshed either way.
        base.SetTheme(theme);
        UpdatePanelTheme();
    }

    /// <summary>The journey in play has ended: whatever leads back to it shows the new one.</summary>
    public void OnMonthChange()
    {
        foreach (var button in new[] { resumeGameButton, replayLevelButton, journeyButton })
        {
            // Assigning replaces the handler from SetupButtons, while levels and settings keep
            // theirs. The next opening attaches the usual ones again.
            button.Clicked = () => HidePanelFor(() => Events.ShowNewJourneyPopup(this), OpenAnimationDuration);
        }
    }

    public void UpdateJourneyTimer(string value) => remainingJourneyTime.Text = value + " left";

    protected override void OnDestroyed()
    {
        RemoveAllListeners();
        base.OnDestroyed();
    }

    private void Open(bool fromLoad)
    {
        Events.ResetComboTimer(this);
        UpdatePanelTheme();
        ShowPanel(OpenAnimationDuration, callback: () =>
        {
            DataManager.Get!.Save();
            SetupButtons(fromLoad);
        });
    }

    private void UpdatePanelTheme()
    {
        var data = DataManager.Get!;
        var inJourney = data.GetIsInJourney();
        foreach (var shown in normalExclusiveObjects)
        {
            shown.SetActive(!inJourney);
        }
        foreach (var shown in inJourneyExclusiveObjects)
        {
            shown.SetActive(inJourney);
        }
        if (inJourney)
        {
            var month = data.GetMonthlyJourney().GetCurrentJourney().GetThemeAssets();
            journeyTitle.Text = month.Title;
            journeyIcon.Sprite = month.themePanelIcon;
        }
    }

    private void SetupButtons(bool fromLoad)
    {
        // Drops what an earlier opening or OnMonthChange left, which may hold another fromLoad.
        RemoveAllListeners();
        resumeGameButton.AddListenerWithButtonSound(() => HidePanel(
            () =>
            {
                // After a load no level is open yet, so closing alone would leave the player
                // without one.
                if (fromLoad)
                {
                    GameManager.Get!.OpenLevel(skipBoosterChecks: false);
                }
            },
            OpenAnimationDuration));
        replayLevelButton.AddListenerWithButtonSound(ReplayLevel);
        levelsButton.AddListenerWithButtonSound(() => OpenLevelsMenu(fromLoad));
        journeyButton.AddListenerWithButtonSound(() => OpenJourneyUI(fromLoad));
        settingsButton.AddListenerWithButtonSound(() =>
        {
            GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Settings));
            Events.OnShowSettings(this);
        });
    }

    private void RemoveAllListeners()
    {
        foreach (var button in Buttons)
        {
            button.Clicked = null;
        }
    }

    /// <summary>
    /// Closes with a duration of 0, then asks the restart question inside the callback of
    /// HidePanelFor. A panel that shows itself during that call can take over this background; if
    /// none does, it fades out.
    /// </summary>
    private void ReplayLevel() => HidePanelFor(
        () =>
        {
            RemoveAllListeners();
            Events.OnRestartGamePopup(this);
        },
        duration: 0);

    /// <summary>
    /// Asks for the menu first, then closes with plain HidePanel, so this background fades out
    /// instead of being handed over.
    /// </summary>
    private void OpenLevelsMenu(bool fromLoad)
    {
        Events.OnOpenLevelsMenu(null, this, fromLoad);
        HidePanel(RemoveAllListeners, OpenAnimationDuration);
    }

    private void OpenJourneyUI(bool fromLoad)
    {
        Events.OpenJourneyUI(null, this, fromLoad);
        HidePanel(RemoveAllListeners, OpenAnimationDuration);
    }
}
