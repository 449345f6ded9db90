/*
 * Draws random amounts of undos, hints and shuffles each time the panel is enabled and keeps that
 * one offer until it is claimed or declined. Claiming plays a video, whose reward callback grants
 * the offer, flies its items to the HUD and then closes the panel. Declining closes it by way of
 * an interstitial. The limits for the draw come from remote config, which is followed from the
 * start and also passed on to the game manager.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers a handful of power-ups for a video before a level begins. It also keeps the game's rules for this
/// offer up to date.</summary>
public sealed class BoosterPanel : PanelWithBackground
{
    private const float OpenAnimationDuration = 0.3f;
    private const string BoosterRemoteConfigKey = "Mahjong_Booster";
    private const string OriginForAnalytics = "booster-panel";

    /// <summary>The shade gives way to the HUD while that counts what arrives.</summary>
    private const float FlightShade = 0.4f;

    private static readonly FlightToHud _flight = new(Aside: new Vector3(-80, -100, 0), End: new Vector3(-50, -700, 0));

    /// <summary>The card with its buttons.</summary>
    public CanvasGroup mainPanel = null!;

    /// <summary>Lies on the card, and leaves it for the HUD.</summary>
    public OfferContents contents = null!;
    public HorizontalLayout contentsLayout = null!;
    public Button claimButton = null!;
    public Button skipButton = null!;

    private BoosterProperties _boosterProperties = new();
    /// <summary>
    /// Drawn once per opening, so that what is granted after the video is what the card showed.
    /// </summary>
    private RewardOfferInfo _offer;
    private OfferItem[] _items = [];

    private static GameManager Manager => GameManager.Get!;

    public void EnablePanel()
    {
        _offer = DrawOffer(_boosterProperties);
        // A draw can come out empty, and then the panel stays closed.
        if (_offer.Contents.Count == 0)
        {
            return;
        }
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Booster));
        _items = contents.Show(_offer);
        foreach (var item in _items)
        {
            item.Group.Alpha = 1;
        }
        TogglePanels(showMainPanel: true);
        ShowPanel(OpenAnimationDuration);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        claimButton.AddListenerWithButtonSound(ShowRewardedVideo);
        // This moment makes the mediator skip its booster check, so a declined offer is not made
        // again in place of the advertisement.
        skipButton.AddListenerWithMenuNavigationSound(
            () => ShowInterstitial(DisablePanel, InterstitialMoment.AfterDeclinedOffer));
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Set before following the config: if that is missing, these defaults are published with
        // the game's own switch.
        _boosterProperties.Enabled = Manager.GetBoosterEnable();
        RemoteConfig.Instance.Follow<BoosterProperties>(
            BoosterRemoteConfigKey, "NOTAG", OnConfigReady, onMissing: () => OnConfigReady(_boosterProperties));
    }

    private static RewardOfferInfo DrawOffer(BoosterProperties booster)
    {
        return new RewardOfferInfo(
            OfferType.Booster,
            Draw(booster.MinUndosToGive, booster.MaxUndosToGive),
            Draw(booster.MinHintsToGive, booster.MaxHintsToGive),
            Draw(booster.MinShufflesToGive, booster.MaxShufflesToGive));

        // The upper bound of NextInt64 is exclusive, so 1 and 3 give 1, 2 or 3. The long 1L keeps
        // the sum from overflowing at the largest int.
        static int Draw(int least, int most) => (int)Game.Current.Random.NextInt64(least, most + 1L);
    }

    private void OnConfigReady(BoosterProperties booster)
    {
        _boosterProperties = booster;
        Manager.SetBooster(booster.Enabled);
        Manager.SetBoosterProperties(booster);
    }

    /// <summary>Shows the whole offer, or only its contents, which are then free to move.</summary>
    private void TogglePanels(bool showMainPanel)
    {
        mainPanel.Alpha = showMainPanel ? 1 : 0;
        mainPanel.Interactable = mainPanel.BlocksHits = showMainPanel;
        contentsLayout.Enabled = showMainPanel;
    }

    /// <summary>
    /// Only a video closed early hides the panel. One that never opens leaves the offer standing
    /// for another try.
    /// </summary>
    private void ShowRewardedVideo() => MahjongRewardedManager.Get!.ShowRewardedVideo(
        onRewardUser: RewardUser, onAdCancelled: () => HidePanel(), OriginForAnalytics,
        [.. _items.Select(item => item.PowerUp.Key())]);

    private void RewardUser()
    {
        // Granted before the flight, so the reward does not depend on the animation finishing.
        DataManager.Get!.GetPlayerData().Grant(_offer.Contents);
        Animate();
    }

    private void Animate()
    {
        TogglePanels(showMainPanel: false);
        background.FadeTo(FlightShade, Kit.Motion.Fade).With(Ease.Linear).InRealTime();
        var sequence = Game.Tweens.Sequence();
        _flight.Insert(sequence, start: 0, _items);
        sequence.InRealTime().WhenDone(DisablePanel);
    }

    private void DisablePanel() => HidePanel(duration: OpenAnimationDuration);
}
