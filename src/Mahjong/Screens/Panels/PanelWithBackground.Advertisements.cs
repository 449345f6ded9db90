using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The advertisements of a panel: a card that lies beside it while it is open, and a whole display between it
/// and what comes next.</summary>
public partial class PanelWithBackground
{
    /// <summary>Where the card goes; only panels that have one carry it.</summary>
    public UiRect? mrecPlaceholder;

    /// <summary>What the card must not cover: it goes halfway between this and the lower edge of the display. Without it
    /// the placeholder stays where it is built.</summary>
    public UiRect? panelBackground;

    private bool _mrecPositionCalculated;

    private static MrecAd? Mrec => Ads.UnsafeInstance?.Mrec;

    /// <summary>Shows the card until the panel begins to close.</summary>
    protected void ShowMrecAd()
    {
        if (panelBackground is not null && !_mrecPositionCalculated)
        {
            _mrecPositionCalculated = true;
            MrecPositionHelper.CalculateMrecPosition(
                mrecPlaceholder!, parentCanvas.Rect, panelBackground, isCanvasOverlay: true);
        }
        Mrec?.Show(mrecPlaceholder!, isCanvasOverlay: true);
    }

    protected void HideMrecAd()
    {
        if (mrecPlaceholder is not null)
        {
            Mrec?.Hide();
        }
    }

    /// <summary>Goes on after an advertisement over the whole display, or at once when there is none.</summary>
    /// <param name="isDue">Whether the player has come far enough for one.</param>
    protected void ShowInterstitial(Action callback, InterstitialShowEvent showEvent, bool isDue = true)
    {
        HideMrecAd();
        if (isDue && InterstitialMediator.Instance is { WillShowInterstitial: true } mediator)
        {
            mediator.ShowInterstitial(callback, showEvent, ignoreBooster: false);
        }
        else
        {
            callback();
        }
    }
}
