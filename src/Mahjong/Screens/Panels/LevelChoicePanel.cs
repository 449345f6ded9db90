using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>A whole screen on which the player chooses the level to play.</summary>
public abstract class LevelChoicePanel : PanelWithBackground
{
    /// <summary>Leads back to the level that is open.</summary>
    public Button backButton = null!;

    private bool _fromLoad;

    /// <summary>The advertisements that do not show meanwhile.</summary>
    protected abstract IReadOnlyList<(HVAdType Type, AdVisibilityBan Ban)> Bans { get; }

    protected abstract AppScreen Screen { get; }

    /// <summary>Whether its levels are those of the monthly journey.</summary>
    protected abstract bool InJourney { get; }

    /// <param name="callback">Runs when the player leaves without a level.</param>
    /// <param name="fromLoad">Whether the game has only just loaded, with no level open yet.</param>
    public void EnablePanel(Action? callback, bool fromLoad)
    {
        foreach (var (type, ban) in Bans)
        {
            AdVisibilityBanManager.AddBan(type, ban);
        }
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(Screen));
        _fromLoad = fromLoad;
        backButton.Clicked = null;
        backButton.AddListenerWithMenuNavigationSound(() =>
        {
            callback?.Invoke();
            DisablePanel();
        });
        ShowLevels();
        ShowPanel();
    }

    /// <summary>Brings the screen up to date before it opens.</summary>
    protected abstract void ShowLevels();

    protected void DisablePanel(Action? callback = null) => HidePanel(() =>
    {
        foreach (var (type, ban) in Bans)
        {
            AdVisibilityBanManager.RemoveBan(type, ban);
        }
        callback?.Invoke();
    });

    /// <summary>Leads to a level. One that is open already stays as it is.</summary>
    protected void PlayLevel(LevelInformation level, InterstitialMoment moment)
    {
        var game = GameManager.Get!;
        var board = DataManager.Get!.GetGameData().lastOpenedLevelProgress;
        var isKept = board.HasValues() && board.LevelInformation == level;
        if (isKept && !_fromLoad)
        {
            DisablePanel();
            return;
        }
        ShowInterstitial(
            () => DisablePanel(() =>
            {
                if (isKept)
                {
                    game.OpenLevel(skipBoosterChecks: false);
                }
                else
                {
                    game.PlayOn(InJourney, level);
                }
            }),
            moment, level);
    }
}
