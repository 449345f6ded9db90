/*
 * Drives the results display of a won level, while subclasses choose when each step starts.
 * OnLevelOpened must have kept the level's data and OnStarted the stars' places before Prepare
 * resets the view and ShowResults opens it. Once the panel is open, one sequence lands the stars,
 * counts the points and fades in the rest; its end starts the rays, if every star was earned, and
 * AnimateProgressBar. The tweens are kept in fields so that FinishLevel, which DisablePanel also
 * calls, can stop them when the level closes.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Celebrates a won level: the stars land one after the other while the points are counted, and then the
/// player's progress grows.</summary>
public abstract class WinPanel : PanelWithBackground
{
    protected const float ProgressBarAnimDuration = 0.5f;

    private const float RayFullCircleDuration = 12;
    private const float ElementAnimDuration = 0.3f;
    private const float CountingDuration = 0.6f;
    /// <summary>
    /// Each star shrinks from this scale to 1 as it lands.
    /// </summary>
    private const float StarStartScale = 1.5f;

    private static readonly Vector3 _clockwiseRotation = new(0, 0, -360);
    private static readonly Vector3 _counterClockwiseRotation = new(0, 0, 360);

    /// <summary>What fades in after the stars.</summary>
    public IReadOnlyList<CanvasGroup> canvasGroups = [];

    /// <summary>The earned stars, each in its place; they start from where they stand at first.</summary>
    public IReadOnlyList<SceneObject> stars = [];

    /// <summary>One for each star, when it lands.</summary>
    public IReadOnlyList<ParticleEffect> starSparks = [];
    public Image ray1 = null!;
    public Image ray2 = null!;
    public IReadOnlyList<ParticleEffect> particles = [];
    public Label timeNumberText = null!;
    public Label scoreNumberText = null!;
    public Button continueButton = null!;

    /// <summary>
    /// Has the same indexes as stars. The landing animation moves the stars away from these places,
    /// so they are put back before each display.
    /// </summary>
    private Vector3[] _starsStartPos = [];
    private Vector3 _raysDefaultRotation;
    private Sequence? _animationSequence;
    private Tween? _ray1Tween;
    private Tween? _ray2Tween;
    private LevelRuntimeData _currentLevelRuntimeData = null!;

    /// <summary>Keeps the footer away while the results show.</summary>
    protected abstract AdVisibilityBan FooterBan { get; }

    /// <summary>Whether the player may be asked something now, such as for a rating.</summary>
    protected virtual bool IsCalmMoment => true;

    protected static GameManager Manager => GameManager.Get!;

    /// <summary>Keeps the board: when the level is won, the records have left it already.</summary>
    public void OnLevelOpened(LevelRuntimeData runtimeData) => _currentLevelRuntimeData = runtimeData;

    public void SetButtonsInteractable(bool interactable) => continueButton.Interactable = interactable;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Hides the rays and stops the particles before the first display; no tween exists yet,
        // which the null checks in the reset allow for.
        ResetAnimationParameters();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _starsStartPos = stars.Select(star => star.Position).ToArray();
        _raysDefaultRotation = ray1.Object.LocalAngles;
    }

    /// <summary>Gets everything ready to be shown.</summary>
    protected void Prepare()
    {
        AdVisibilityBanManager.AddBan(HVAdType.Banner, FooterBan);
        // The button stays locked through the whole animation; nothing in this class unlocks it,
        // that is left to AnimateProgressBar.
        SetButtonsInteractable(false);
        timeNumberText.Text = TimeManager.GetTimeFormatFromSeconds(
            _currentLevelRuntimeData.currentSecondsSpentOnThisPuzzle);
        HideElementsInsideView();
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.EndRound));
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.EndGame));
    }

    protected void ShowResults() => ShowPanel(callback: () =>
    {
        DataManager.Get!.ResetOpenedLevel();
        AnimateElementsInsideView(_currentLevelRuntimeData.stars);
    });

    /// <summary>Lets the player's progress grow. The player can go on when it calls
    /// <see cref="SetButtonsInteractable"/>.</summary>
    protected abstract void AnimateProgressBar();

    /// <summary>Shows what else the studio has, where there is room for it.</summary>
    protected virtual void ShowMoreGamesIcon()
    {
    }

    protected void DisablePanel(Action? callback = null)
    {
        FinishLevel();
        HidePanel(callback);
    }

    /// <summary>Puts away what belongs to the level, before something else follows.</summary>
    protected void FinishLevel()
    {
        // Takes back the ban that Prepare added, so type and FooterBan have to be the same in both
        // calls.
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, FooterBan);
        Manager.StopAndResetTimer();
        MahjongEventsManager.Get!.OnCloseLevel(this);
        ResetAnimationParameters();
    }

    private void ResetAnimationParameters()
    {
        // The tweens go first, because a ray that is still turning would move away from the angles
        // restored below.
        _animationSequence?.Kill();
        _ray1Tween?.Kill();
        _ray2Tween?.Kill();
        foreach (var ray in new[] { ray1, ray2 })
        {
            ray.Object.LocalAngles = _raysDefaultRotation;
            ray.Object.SetActive(false);
        }
        foreach (var effect in particles)
        {
            effect.Stop();
            effect.Object.SetActive(false);
        }
    }

    private void HideElementsInsideView()
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].SetActive(false);
            stars[i].Position = _starsStartPos[i];
            stars[i].LocalScale = Vector3.One;
        }
        foreach (var group in canvasGroups)
        {
            group.Alpha = 0;
        }
        // Matches the value from which CountPoints starts.
        ShowScore(0);
    }

    /// <summary>
    /// With three stars, they land from 0 to 0.3, 0.3 to 0.6 and 0.6 to 0.9 seconds. The groups
    /// fade in with the last one, from 0.6 to 0.9, and the points are counted from 0 to 0.6.
    /// levelStars must not exceed the number of stars or of starSparks, as both are indexed by it.
    /// </summary>
    private void AnimateElementsInsideView(int levelStars)
    {
        var sequence = _animationSequence = Game.Tweens.Sequence();
        sequence.InRealTime();
        for (var i = 0; i < levelStars; i++)
        {
            var star = stars[i];
            var sparks = starSparks[i];
            // Compares with all the places, not with the earned stars: two stars out of three
            // bring only small sounds.
            var isLast = i == stars.Count - 1;
            sequence.Append(star.ScaleTo(1, ElementAnimDuration)
                .From(new Vector3(StarStartScale))
                .With(Ease.OutBack)
                .WhenStarted(() =>
                {
                    // The star appears only when its own turn comes; until then it stays hidden,
                    // as HideElementsInsideView left it.
                    star.SetActive(true);
                    PlayStarSound(isLast);
                })
                .WhenDone(sparks.Play));
            // Runs alongside the scaling of the same star, since i * ElementAnimDuration is also
            // where the appended tween begins. The star flies from its start place to the origin
            // of its parent.
            sequence.Insert(i * ElementAnimDuration, star.MoveLocallyTo(Vector3.Zero, ElementAnimDuration));
        }
        // When the last star sets off, not when it has landed. Without the lower bound, a level
        // with no stars would give -0.3 instead of 0.
        var lastStar = Math.Max(0, levelStars - 1) * ElementAnimDuration;
        foreach (var group in canvasGroups)
        {
            sequence.Insert(lastStar, group.FadeTo(1, ElementAnimDuration));
        }
        sequence.Insert(0, CountPoints(_currentLevelRuntimeData.userCurrentScore));
        sequence.WhenDone(() =>
        {
            ShowMrecAd();
            if (IsCalmMoment)
            {
                EventManager.Instance.EmitOnCanDistractUser();
            }
            if (levelStars == stars.Count)
            {
                CreateRaysTween();
            }
            AnimateProgressBar();
            ShowMoreGamesIcon();
        });
    }

    private static void PlayStarSound(bool isLast)
    {
        if (isLast)
        {
            AudioManager.Get!.BigStar();
        }
        else
        {
            AudioManager.Get!.SmallStar();
        }
    }

    private Tween CountPoints(int score)
    {
        // Holds the tween's state between steps: the getter reads it, the setter writes it. The
        // cast drops the fraction, so only whole points show.
        var counted = 0f;
        return Game.Tweens.Value(
            () => counted,
            points =>
            {
                counted = points;
                ShowScore((int)points);
            },
            score, CountingDuration, this);
    }

    private void ShowScore(int score) => scoreNumberText.Text = score.ToString(CultureInfo.InvariantCulture);

    private void CreateRaysTween()
    {
        _ray1Tween = Turn(ray1, _clockwiseRotation);
        _ray2Tween = Turn(ray2, _counterClockwiseRotation);
        foreach (var effect in particles)
        {
            effect.Object.SetActive(true);
            effect.Play();
        }

        static Tween Turn(Image ray, Vector3 by)
        {
            ray.Object.SetActive(true);
            // A full turn at even speed ends where it began, so the loop has no visible seam.
            return ray.Object.TurnTo(ray.Object.LocalAngles + by, RayFullCircleDuration)
                .With(Ease.Linear)
                .Loop()
                .InRealTime();
        }
    }
}
