using System.Globalization;
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>A level on the map of the journey. Some hold a chest; such a level opens only after a video.</summary>
public sealed class JourneyLevelButton : Component
{
    private const string OriginForAnalytics = "journey-rewarded_level";

    private const float pulseAnimationDuration = 0.5f;
    private static readonly Vector2 pulseAnimationMaxSize = new(130);
    private static readonly Vector2 _pulseAnimationMinSize = new(116);

    public enum State
    {
        Locked,
        Unlocked,
        Complete,
    }

    public Button buttonComponent = null!;
    public Image node = null!;
    public Label levelNumber = null!;

    /// <summary>Light around the level that can be played.</summary>
    public SceneObject halo = null!;

    /// <summary>Marks a level that has been won.</summary>
    public SceneObject check = null!;

    /// <summary>Says what a tap does.</summary>
    public SceneObject labelSceneObject = null!;
    public ALocalizedTextBase playOrClaimText = null!;
    public Image chestImage = null!;

    /// <summary>The chest with its light.</summary>
    public SceneObject chestArea = null!;

    /// <summary>Says that the level costs a video.</summary>
    public SceneObject adIconSceneObject = null!;

    private Action _currentButtonListener = null!;
    private Tween? _pulseAnimation;

    public State CurrentState { get; private set; }

    /// <summary>Shows a level without a chest.</summary>
    /// <param name="level">What the player has reached in it.</param>
    /// <param name="open">Opens the level.</param>
    public void SetupButton(LevelProgressData level, Action<LevelInformation> open)
    {
        _currentButtonListener = () => open(level.LevelInformation);
        buttonComponent.SetListenerWithButtonSound(_currentButtonListener);
        levelNumber.Text = (level.levelIndexInJourney + 1).ToString(CultureInfo.InvariantCulture);
        chestArea.SetActive(false);
        SetState(level.isComplete ? State.Complete : level.isUnlocked ? State.Unlocked : State.Locked);
    }

    /// <summary>Adds the chest that the level holds. One that was won but never opened can still be taken.</summary>
    /// <param name="chest">Its index in the month.</param>
    /// <param name="claim">Gives the player what is in it.</param>
    public void SetAsRewardButton(int chest, Action<int> claim)
    {
        var rewards = DataManager.Get!.GetJourneyRewardsData();
        var isWaiting = rewards.IsRewardAvailable(chest);
        var isOpen = CurrentState == State.Complete && !isWaiting;
        chestArea.SetActive(true);
        chestImage.Sprite = Chests.GetSprite(chest, isOpen);
        adIconSceneObject.SetActive(!rewards.WasADWatched(chest));
        if (CurrentState == State.Complete && isWaiting)
        {
            ShowLabel("ma_journey_mode_claim_button", "CLAIM");
            buttonComponent.Interactable = true;
            buttonComponent.SetListenerWithButtonSound(() => claim(chest));
        }
        else if (!rewards.WasADWatched(chest))
        {
            buttonComponent.SetListenerWithButtonSound(() => ShowRewardedVideo(chest));
        }
    }

    protected override void OnEnabled() => RefreshPulse();

    protected override void OnDisabled() => RefreshPulse();

    private void SetState(State state)
    {
        CurrentState = state;
        var part = Look.Part(state switch
        {
            State.Complete => "journey-node-done",
            State.Unlocked => "journey-node-current",
            _ => "journey-node-locked",
        });
        node.Sprite = part.Sprite;
        levelNumber.Style = levelNumber.Style with
        {
            Color = part.label!.Value,
            Shade = state == State.Locked ? null : Look.Color("night"),
        };
        buttonComponent.Interactable = state == State.Unlocked;
        check.SetActive(state == State.Complete);
        halo.SetActive(state == State.Unlocked);
        labelSceneObject.SetActive(false);
        if (state == State.Unlocked)
        {
            ShowLabel("ma_journey_mode_play_button", "PLAY");
        }
        RefreshPulse();
    }

    private void ShowLabel(string key, string fallback)
    {
        labelSceneObject.SetActive(true);
        playOrClaimText.SetLocalizationKey(key, fallback);
    }

    private void RefreshPulse()
    {
        _pulseAnimation?.Kill();
        Object.Rect!.SizeDelta = _pulseAnimationMinSize;
        if (IsRunning && CurrentState == State.Unlocked)
        {
            _pulseAnimation = Object.Rect!.ResizeTo(pulseAnimationMaxSize, pulseAnimationDuration)
                .With(Ease.InOutSine)
                .Loop(swing: true)
                .InRealTime();
        }
    }

    private void ShowRewardedVideo(int chest) => MahjongRewardedManager.Get!.ShowRewardedVideo(
        onRewardUser: () =>
        {
            DataManager.Get!.GetJourneyRewardsData().OnWatchAD(chest);
            adIconSceneObject.SetActive(false);
            buttonComponent.SetListenerWithButtonSound(_currentButtonListener);
            _currentButtonListener();
        },
        onAdCancelled: null, OriginForAnalytics, powerUps: []);
}
