using Engine;

namespace Mahjong;

/// <summary>A panel that gives something for a video. The first time, the player reads what the video brings.</summary>
public abstract class PanelWithReward : PanelWithBackground, IDataPersistable
{
    /// <summary>Stands beside the explanation.</summary>
    public Sprite adIcon = null!;

    private bool _dontShowInfoPopupForRewarded;

    /// <summary>Where it is stored that the player has seen the explanation.</summary>
    protected abstract string InfoPopupKey { get; }

    public void Save()
    {
        Game.Preferences.SetInt(InfoPopupKey, _dontShowInfoPopupForRewarded ? 1 : 0);
        Game.Preferences.FlushSoon();
    }

    public void Load() => _dontShowInfoPopupForRewarded = Game.Preferences.GetInt(InfoPopupKey) != 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        Load();
    }

    /// <summary>Shows the video, after the explanation if the player has not seen it yet.</summary>
    protected void ShowVideo(Action showVideo, string infoKey, string infoFallback)
    {
        if (_dontShowInfoPopupForRewarded)
        {
            showVideo();
            return;
        }
        _dontShowInfoPopupForRewarded = true;
        Save();
        MahjongEventsManager.Get!.ShowGenericMessagePopup(
            GenericModals.ShowRewardedInfo(
                showVideo, infoKey, infoFallback, adIcon, "ma_generic_modal_ok_button"),
            this);
    }
}
