using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The studio's other games, opened from the settings.</summary>
internal sealed class MoreGamesScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("more-games", events =>
        {
            events.OnShowSettings(events);
            Game.Current.Scenes.Find<UiMiniStoreIconsPanel>()!.Open("Settings");
        }),
    ];
}
