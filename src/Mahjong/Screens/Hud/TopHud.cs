using System.Globalization;
using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>The strip above the board: the running score, the stars that it has earned, and the pause button. A new player
/// does not see it in the first levels.</summary>
public sealed class TopHud : Component
{
    private const string _startScoreString = "0000";
    private const float StarPunchDuration = 0.3f;

    private static readonly Vector3 _scaleAnimMultiplier = new(0.2f);

    /// <summary>The part of the strip that the board must not touch.</summary>
    public UiRect topHudBound = null!;
    public CanvasGroup canvasGroup = null!;
    public Button pauseGameButton = null!;
    public Label scoreTMP = null!;

    /// <summary>The empty stars, from the first to the third.</summary>
    public IReadOnlyList<Image> starOutlines = [];

    /// <summary>The full stars that take the place of the empty ones.</summary>
    public IReadOnlyList<Image> thresholdStars = [];

    private float _score;
    private float[] _starScores = [];
    private int _starsFilled;
    private Tween? _fade;

    /// <summary>The point of the world at the strip's lower edge.</summary>
    public Vector3 BoundPos => topHudBound.GetWorldPosition(RectTransformWorldPos.Bottom);

    public void OnOpenLevel(LevelRuntimeData levelData)
    {
        SetupPointsBar(levelData);
        var data = DataManager.Get!;
        SetVisible(levelData.journeyId != data.GetMainJourney().GetFirstThemeID()
            || GameManager.Get!.IsTutorialSkipped()
            || data.GetGameData().IsLevelComplete(levelData.LevelInformation)
            || levelData.levelIndexInJourney >= Lessons.Get.levelsWithoutTopHud);
    }

    public void OnCloseLevel()
    {
        ShowStars(0);
        scoreTMP.Text = _startScoreString;
    }

    public void OnSkipTutorial() => SetVisible(true);

    public void OnPlayerScored(float score, Vector2 position) => AddPoints(score);

    public void AddPoints(float points)
    {
        _score += points;
        var earned = Array.FindLastIndex(_starScores, threshold => _score >= threshold) + 1;
        while (_starsFilled < earned)
        {
            FillStar(_starsFilled++);
        }
        scoreTMP.Text = FormatScore();
    }

    protected override void OnCreated()
    {
        SetVisible(false);
        scoreTMP.Text = _startScoreString;
        pauseGameButton.AddListenerWithButtonSound(() => MahjongEventsManager.Get!.OnPauseGame(this));
    }

    /// <summary>Shows what an earlier session has earned. Its stars are filled anew as the score goes on. A match that has
    /// been made already adds its points when it lands.</summary>
    private void SetupPointsBar(LevelRuntimeData level)
    {
        ShowStars(level.stars);
        _starScores = [level.oneStarScore, level.twoStarScore, level.threeStarsScore];
        _score = level.userCurrentScore - ScoreManager.Get!.WaitingPoints;
        scoreTMP.Text = _score == 0 ? _startScoreString : FormatScore();
    }

    private void ShowStars(int count)
    {
        _starsFilled = 0;
        for (var star = 0; star < thresholdStars.Count; star++)
        {
            Game.Tweens.Kill(thresholdStars[star].Object);
            thresholdStars[star].Object.LocalScale = Vector3.One;
            thresholdStars[star].Object.SetActive(star < count);
            starOutlines[star].Object.SetActive(true);
        }
    }

    private void FillStar(int star) =>
        thresholdStars[star].Object
            .PunchScale(_scaleAnimMultiplier, StarPunchDuration, swings: 1)
            .WhenStarted(() =>
            {
                starOutlines[star].Object.SetActive(false);
                thresholdStars[star].Object.SetActive(true);
            });

    private void SetVisible(bool isVisible)
    {
        _fade?.Kill();
        _fade = canvasGroup.FadeTo(isVisible ? 1 : 0, Motion.Fade).InRealTime();
        canvasGroup.BlocksHits = canvasGroup.Interactable = isVisible;
    }

    private string FormatScore() => _score.ToString("n0", CultureInfo.CurrentCulture).PadLeft(4, '0');
}
