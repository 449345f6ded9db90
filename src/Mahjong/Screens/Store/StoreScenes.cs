namespace Mahjong;

/// <summary>The store, and a purchase on its way.</summary>
internal sealed class StoreScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("store", events => events.OnStoreOpen("", events)),
        new("store-loading", events =>
        {
            events.OnStoreOpen("", events);
            StoreLoadingScreenController.Instance!.ActivateScreen();
        }),
    ];
}
