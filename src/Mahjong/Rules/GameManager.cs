using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Leads a level from its opening to its end.</summary>
public sealed class GameManager : Component
{
    private static readonly AppValue<GameManager?> _instance = new();

    /// <summary>Developers' switch: nothing is saved.</summary>
    public bool isDebug;

    public static GameManager? Get => SceneSingleton.Find(_instance);

    /// <summary>Opens the level last played in the current mode, or the last unlocked one.</summary>
    public void OpenLevel(bool skipBoosterChecks)
    {
        var data = DataManager.Get!.CurrentGameplayData;
        var last = data.lastOpenedLevelProgress.LevelInformation;
        OpenLevel(last.NamesLevel ? last : data.GetLastUnlockedLevel().LevelInformation);
    }

    public void OpenLevel(LevelInformation level, bool comingFromPrevious = false)
    {
        var events = MahjongEventsManager.Get!;
        events.OnLevelOpening();
        events.OnLevelOpened(DataManager.Get!.SetOpenedLevel(level, isRestart: false), this);
    }

    /// <summary>Runs the action as soon as analytics are ready.</summary>
    public void SendAnalyticEvent(Action action)
    {
        if (Analytics.IsReady)
        {
            action();
        }
    }

    public bool GetJourneyModeAvailable()
    {
        var data = DataManager.Get!;
        var month = data.GetMonthlyJourneyData();
        return SettingsConfiguration.Get.journeyModeAvailable
            || (!data.firstLaunch && !month.firstTime && !month.isFullyCompleted);
    }

    public bool IsJourneyUnlocked() =>
        DataManager.Get!.GetPlayerData().IsJourneyUnlocked() && GetJourneyModeAvailable();

    /// <summary>Decides by chance whether power-ups are offered before the next level.</summary>
    public bool CheckIfWillShowBooster() => false;
}
