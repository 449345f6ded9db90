namespace Mahjong;

/// <summary>The steps of one lesson. A step arranges the screen and leaves the rest to the player; <see cref="Next"/>
/// follows when the player has done it.</summary>
public sealed class TutorialSequence
{
    private readonly List<Action> _sequence = [];
    private int _currentIndex;
    private Action? _onStartSequence;
    private Action? _onCompleteSequence;

    public bool IsOver => _currentIndex >= _sequence.Count;

    public void Append(Action step) => _sequence.Add(step);

    public void OnStart(Action action) => _onStartSequence = action;

    public void OnComplete(Action action) => _onCompleteSequence = action;

    public void Play()
    {
        _currentIndex = 0;
        RunOnce(ref _onStartSequence);
        _sequence[0]();
    }

    public void Next()
    {
        _currentIndex++;
        if (!IsOver)
        {
            _sequence[_currentIndex]();
            return;
        }
        RunOnce(ref _onCompleteSequence);
    }

    /// <summary>Ends the lesson without the steps that are left.</summary>
    public void ForceComplete()
    {
        _currentIndex = _sequence.Count;
        RunOnce(ref _onCompleteSequence);
        _onStartSequence = null;
    }

    private static void RunOnce(ref Action? action)
    {
        var run = action;
        action = null;
        run?.Invoke();
    }
}
