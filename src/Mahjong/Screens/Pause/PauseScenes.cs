namespace Mahjong;

/// <summary>The pause menu, and the question before a level starts anew.</summary>
internal sealed class PauseScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("pause", events => events.OnPauseGame(events)),
        new("pause-journey", events => events.OnPauseGame(events), IsInJourney: true),
        new("restart", events => events.OnRestartGamePopup(events)),
    ];
}
