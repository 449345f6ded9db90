using Engine;
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>Carries the player's progress to the cloud. When the cloud's has got further, it tells the game as soon as a
/// level lies open: during an opening or behind the results another level would get in the player's way.</summary>
public sealed class MahjongCloudDataController : CloudDataController
{
    /// <summary>As they were committed last. Every payload holds them.</summary>
    private readonly SettingsDtoV1 _settings = new();

    private CloudDataV4? _cachedCloudData;

    public MahjongCloudDataController()
    {
        var events = MahjongEventsManager.Get!;
        events.LevelOpening += BlockUpdate;
        events.LevelOpened += UnblockUpdate;
        if (CloudData.Instance.WasDataUpdateMissed)
        {
            BroadcastUpdate();
        }
    }

    private static CloudDataV4? Latest =>
        CloudData.Instance.Get<CloudDataV4>(CloudData.Instance.LatestCloudDataVersionKey);

    /// <summary>Notes the progress for the next push.</summary>
    public void CommitMainDataUpdate(
        Data main, PlayerData player, TutorialData tutorial, JourneyRewardsData rewards, EndlessModeData endless) =>
        _cachedCloudData = new CloudDataV4(
            new DataDtoV2(main), new PlayerDtoV2(player), new TutorialDtoV1(tutorial), new JourneyRewardsDtoV1(rewards),
            _settings)
        {
            endlessDto = new EndlessModeDtoV1(endless),
        };

    /// <summary>Notes the settings that are given for every push from now on.</summary>
    public void CommitSettingsUpdate(bool? useSound, bool? useVibration)
    {
        _settings.useSound = useSound ?? _settings.useSound;
        _settings.useVibration = useVibration ?? _settings.useVibration;
    }

    /// <summary>Sends the progress that was committed since the last push, if there is any.</summary>
    public void PushToCloud()
    {
        if (_cachedCloudData is { } data)
        {
            _cachedCloudData = null;
            PushToCloud(data);
        }
    }

    /// <summary>Copies the progress that has won onto the game's records; those that are left out stay as they are. Once
    /// these are saved, the caller <see cref="ConfirmUpdate">confirms</see> it.</summary>
    public void UpdateMainDataFromCloud(
        Data? main, PlayerData? player, TutorialData? tutorial, JourneyRewardsData? rewards, EndlessModeData? endless)
    {
        if (Latest is not { } data)
        {
            return;
        }
        if (main is not null)
        {
            GameDataUpdater.UpdateDataFromCloud(main, data.mainGameDto);
        }
        if (player is not null)
        {
            GameDataUpdater.UpdatePlayerDataFromCloud(player, data.playerDto);
        }
        if (tutorial is not null)
        {
            GameDataUpdater.UpdateTutorialDataFromCloud(tutorial, data.tutorialDto);
        }
        if (rewards is not null && IsCopyOfThisMonth())
        {
            GameDataUpdater.UpdateJourneyRewardsFromCloud(rewards, data.journeyRewardsDto);
        }
        if (endless is not null)
        {
            GameDataUpdater.UpdateEndlessModeFromCloud(endless, data.endlessDto);
        }
    }

    public void UpdateSettingsFromCloud(Action<bool>? setSound, Action<bool>? setVibration)
    {
        if (Latest is { } data)
        {
            GameDataUpdater.UpdateSettingsFromCloud(setSound, setVibration, data.settingsDto);
        }
    }

    /// <summary>The game's records hold the cloud's progress and are saved. Were the game killed before this, the next
    /// start would take it over again.</summary>
    public void ConfirmUpdate() => CloudData.Instance.ConfirmDataUpdate();

    /// <summary>The level in play is over: whatever the cloud has waits until the next one lies open.</summary>
    public void OnLevelEnded() => BlockUpdate();

    /// <summary>The chests of another month tell nothing of those that the player has now.</summary>
    private static bool IsCopyOfThisMonth()
    {
        var clock = Game.Current.Clock;
        var saved = TimeZoneInfo.ConvertTimeFromUtc(CloudData.Instance.LastModified, clock.LocalTimeZone);
        var now = clock.GetLocalNow();
        return (saved.Year, saved.Month) == (now.Year, now.Month);
    }

    protected override void OnExceptionRaised(Exception exception, string text) => Crashlytics.LogException(exception);

    protected override void BroadcastUpdate()
    {
        MustBroadcastUpdate = true;
        if (!MustWaitBeforeBroadcasting)
        {
            MustBroadcastUpdate = false;
            MahjongEventsManager.Get!.OnDataUpdateRequired();
        }
    }

    protected override void BlockUpdate() => MustWaitBeforeBroadcasting = true;

    protected override void UnblockUpdate()
    {
        MustWaitBeforeBroadcasting = false;
        if (MustBroadcastUpdate)
        {
            BroadcastUpdate();
        }
    }
}
