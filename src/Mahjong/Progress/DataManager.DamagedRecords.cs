using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>How damaged records come back: from the device's copy of the progress or, where that is gone too, from the
/// cloud's. Until then nothing goes to the cloud.</summary>
public sealed partial class DataManager
{
    private const string LostRecordsKey = "lost-records";

    /// <summary>What every copy of the progress holds.</summary>
    private static readonly string[] _copiedRecords =
        [MainDataKey, PlayerData.Key, TutorialData.Key, JourneyRewardsData.Key, EndlessModeData.Key];

    /// <summary>The records that were damaged and that no copy has filled yet.</summary>
    private string[] _lostRecords = [];

    private void RecoverLostRecords()
    {
        var known = Game.Preferences.GetText(LostRecordsKey).Split(' ');
        _lostRecords = [.. _copiedRecords.Where(key => RecordStore.IsSetAside(key) || known.Contains(key))];
        if (_lostRecords.Length == 0 || _cloudDataController is null)
        {
            return;
        }
        if (CloudData.Instance.HasProgress)
        {
            TakeCopy();
            ForgetLostRecords();
        }
        else
        {
            Game.Preferences.SetText(LostRecordsKey, string.Join(' ', _lostRecords));
            CloudData.Instance.SyncAgain();
        }
    }

    /// <summary>Fills the lost records; all of them when none was lost.</summary>
    private void TakeCopy()
    {
        _cloudDataController!.UpdateMainDataFromCloud(
            IsWanted(MainDataKey) ? GetMainData() : null,
            IsWanted(PlayerData.Key) ? _playerData : null,
            IsWanted(TutorialData.Key) ? _tutorialData : null,
            IsWanted(JourneyRewardsData.Key) ? _journeyRewardsData : null,
            IsWanted(EndlessModeData.Key) ? endlessMode : null);
        UnlockNewContent();
        endlessMode.Setup(GetMainData());
    }

    private bool IsWanted(string record) => _lostRecords.Length == 0 || _lostRecords.Contains(record);

    private void ForgetLostRecords()
    {
        _lostRecords = [];
        Game.Preferences.Delete(LostRecordsKey);
    }
}
