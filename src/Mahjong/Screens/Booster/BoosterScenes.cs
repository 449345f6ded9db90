namespace Mahjong;

/// <summary>The offer before a level.</summary>
internal sealed class BoosterScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("booster", events => events.OpenBoosterOffer(events)),
    ];
}
