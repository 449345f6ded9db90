using Engine;
using Kit;

namespace Mahjong;

/// <summary>Paints the background of the game in the look of the theme that is played. The former theme fades away in
/// front of it.</summary>
public sealed class GameBackgroundController : Component
{
    private const float ChangeSeconds = 0.4f;

    public Backdrop background = null!;
    public Backdrop formerBackground = null!;

    private string _currentJourneyId = "";
    private string? _look;
    private SceneObject _former = null!;
    private CanvasGroup _formerGroup = null!;
    private Tween? _change;

    /// <summary>Shows this theme. That of a month only counts while its journey is played.</summary>
    public void SetTheme(BaseJourneyTheme journeyTheme)
    {
        if (journeyTheme.journeyId != _currentJourneyId
            && (journeyTheme is not MonthlyJourneyTheme || DataManager.Get!.GetIsInJourney()))
        {
            _currentJourneyId = journeyTheme.journeyId;
            UpdateBackground(journeyTheme);
        }
    }

    public void UpdateBackground(BaseJourneyTheme journey)
    {
        if (_look is not null)
        {
            _change?.Kill();
            formerBackground.Show(_look);
            _former.SetActive(true);
            _change = _formerGroup.FadeTo(0, ChangeSeconds).From(1).InRealTime()
                .WhenDone(() => _former.SetActive(false));
        }
        _look = journey.GetThemeAssets().look;
        background.Show(_look);
    }

    protected override void OnCreated()
    {
        _former = formerBackground.Gradient.Object.Parent!;
        _formerGroup = _former.Add<CanvasGroup>();
        _former.SetActive(false);
    }
}
