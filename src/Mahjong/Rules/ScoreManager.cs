using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The time within which the next match continues a combo.</summary>
public sealed class ComboTimerProperties
{
    /// <summary>Seconds.</summary>
    [Range(1, int.MaxValue)]
    public int TimeBetweenCombos = 4;
}

/// <summary>Gives each match its points, more for each further match of a combo. The level gets them at the tap; they
/// are shown when the tile lands.</summary>
public sealed class ScoreManager : Component, IDataPersistable
{
    private const int NoCombo = -1;
    private const string ComboTimerDataCacheKey = "combo-timer";
    private const string RemoteConfigKey = "Mahjong_Combo_Timer";

    private static readonly AppValue<ScoreManager?> _instance = new();

    private readonly LinkedList<Score> _scorePointsQueue = [];
    private float _timeElapsed;
    private int _noOfCombos = NoCombo;
    private bool _pointsInitiated;
    private ComboTimerProperties _comboTimerProperties = new();

    /// <summary>Points that are not shown yet, and the combo as the match found it.</summary>
    private readonly record struct Score(float Points, int Combo, float TimeElapsed);

    /// <summary>Points that join the score on the screen without a popup.</summary>
    public event Action<float>? PointsAddedSilently;

    public static ScoreManager? Get => SceneSingleton.Find(_instance);

    /// <summary>The points of all matches that have not landed yet.</summary>
    public float WaitingPoints => _scorePointsQueue.Sum(score => score.Points);

    public void OnPlayerScoreForData()
    {
        var (combo, elapsed) = (_noOfCombos, _timeElapsed);
        _noOfCombos++;
        _pointsInitiated = true;
        _timeElapsed = 0;
        var points = Scoring.Get.PointsOf(_noOfCombos + 1);
        GameManager.Get!.PlayerScored(points);
        _scorePointsQueue.AddLast(new Score(points, combo, elapsed));
    }

    /// <summary>Shows the oldest points that have not been shown yet, at this point of the display.</summary>
    public void PlayerScored(Vector2 screenPosition)
    {
        if (_scorePointsQueue.First is { Value.Points: var points })
        {
            _scorePointsQueue.RemoveFirst();
            MahjongEventsManager.Get!.onPlayerScored.Invoke(points, screenPosition, this);
            BaseAudioManager.Get?.PlayerScored(_noOfCombos);
        }
    }

    /// <summary>Adds the oldest waiting points to the shown score without a popup, as a revive does.</summary>
    public void ShowPointsSilently()
    {
        if (_scorePointsQueue.First is { Value.Points: var points })
        {
            _scorePointsQueue.RemoveFirst();
            Game.Log.Guard(PointsAddedSilently, points);
        }
    }

    /// <summary>Takes back the points of the latest match, which has not landed yet, and its place in the
    /// combo.</summary>
    public float TakeBackLatestPoints()
    {
        if (_scorePointsQueue.Last is not { Value: var score })
        {
            return 0;
        }
        _scorePointsQueue.RemoveLast();
        if (_pointsInitiated)
        {
            _noOfCombos = score.Combo;
            _timeElapsed += score.TimeElapsed;
            _pointsInitiated = _noOfCombos != NoCombo;
        }
        return score.Points;
    }

    public void ForgetWaitingPoints() => _scorePointsQueue.Clear();

    /// <summary>Ends the combo.</summary>
    public void Reset()
    {
        _timeElapsed = 0;
        _noOfCombos = NoCombo;
        _pointsInitiated = false;
    }

    public void Load()
    {
        _comboTimerProperties = RecordStore.Read<ComboTimerProperties>(ComboTimerDataCacheKey, JsonForm.Member)
            ?? new ComboTimerProperties();
        Save();
    }

    public void Save() => RecordStore.Save(ComboTimerDataCacheKey, _comboTimerProperties);

    protected override void OnCreated()
    {
        Load();
        RemoteConfig.Instance.Follow<ComboTimerProperties>(RemoteConfigKey, "NOTAG", OnConfigReady);
    }

    private void OnConfigReady(ComboTimerProperties combo)
    {
        _comboTimerProperties = combo;
        Save();
    }

    protected override void OnFrame()
    {
        if (!_pointsInitiated)
        {
            return;
        }
        _timeElapsed += Game.Time.Delta;
        if (_timeElapsed >= _comboTimerProperties.TimeBetweenCombos)
        {
            Reset();
        }
    }
}
