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

    /// <summary>Goes on after an advertisement over the whole display, if one is due.</summary>
    /// <param name="callback">What comes next.</param>
    /// <param name="moment">Why the player waits.</param>
    /// <param name="level">The level that was played, or that he has chosen; none when it doesn't matter.</param>
    protected void ShowInterstitial(Action callback, InterstitialMoment moment, LevelInformation level = default)
    {
        HideMrecAd();
        InterstitialMediator.Instance!.ShowInterstitial(callback, moment, level);
    }
}
