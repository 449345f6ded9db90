using Engine;

namespace Mahjong;

/// <summary>What follows on a full bar.</summary>
internal sealed class ReviveScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("revive", _ => Lose(_ => { })),
        new("revive-peek", _ => Lose(panel => panel.Object.GetAll<PointerTrigger>().First().Pressed!())),
        new("revive-message", _ => Lose(panel => panel.reviveButton.Click())),
    ];

    /// <summary>Fills the bar with tiles that do not match.</summary>
    /// <param name="then">What the player does with the panel that opens.</param>
    private static void Lose(Action<ReviveAndGameOverPanel> then)
    {
        var game = GameManager.Get!;
        TapDifferentTiles(game.bottomBarManager.LastSlotIndex + 1);
        game.StartRoutine(WaitForPanel());

        IEnumerator<Wait?> WaitForPanel()
        {
            var panel = Game.Current.Scenes.Find<ReviveAndGameOverPanel>()!;
            yield return Wait.Until(() => panel.isPanelOpen);
            then(panel);
        }
    }
}
