using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The row that leads to the studio's other games. Each showing has the icon of another one.</summary>
public sealed class SettingsMoreGamesEntryGO : SettingsActionEntryGO
{
    private Image _icon = null!;

    public override void OnBeforeShow()
    {
        base.OnBeforeShow();
        var app = CrossPromo.Instance is { Ready: true } games ? games.NextEntry() : null;
        _icon.Sprite = app?.Icon;
        _icon.Enabled = app?.Icon is not null;
        if (app is not null)
        {
            Analytics.CrossPromotionResourceImpression(
                app.Id, app.TrackId, CrossPromoMediaTypes.SettingsButtonIcon);
        }
    }

    protected override void AddControls(Row row)
    {
        base.AddControls(row);
        _icon = row.AddPicture(104);
    }
}
