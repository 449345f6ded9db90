using Engine;
using Mahjong;

namespace PlayTests;

public class TranslationTests
{
    /// <summary>Pixels that rounding and swashes may take.</summary>
    private const float Tolerance = 2;

    public static TheoryData<string> Languages =>
    [
        "ChineseSimplified", "English", "French", "German", "Italian", "Japanese", "Korean", "Portuguese", "Russian",
        "Spanish", "Turkish",
    ];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_text_of_a_panel_has_room(string language)
    {
        using var game = new TestGame(
            () => new GameScene().Build(), Ostrel.OstrelStart.Hooks,
            change: setup => setup with { App = setup.App with { Language = language } });
        game.RunUntil(() => DataManager.Get!.CurrentOpenedLevel.HasValues());
        var events = MahjongEventsManager.Get!;
        Action[] openings =
        [
            () => events.OnPauseGame(events),
            () => events.OnRestartGamePopup(events),
            () => events.OnExtraUndoPopup(events),
            () => events.OnExtraHintPopup(events),
            () => events.OnExtraShufflePopup(events),
            () => events.OnExtraSlotPopup(events),
            () => events.OnGameEnded(false, DataManager.Get!.GetCurrentLevelData(), events),
            () => events.ShowGenericMessagePopup(GenericModals.NoUndosLeftModal, events),
            () => events.ShowGenericMessagePopup(GenericModals.NoRewardedVideoAvailable(null), events),
        ];
        var cramped = new HashSet<string>();
        foreach (var open in openings)
        {
            open();
            game.Run(0.3);
            foreach (var panel in game.Game.Scenes.FindAll<BasePanel>().Where(panel => panel.isPanelOpen))
            {
                cramped.UnionWith(panel.Object.GetAll<Label>().Where(IsCramped).Select(label =>
                    $"{panel.Object.Name}: {label.Text} ({label.Layout.Size} in {label.Rect.Size})"));
                panel.HidePanel(duration: 0);
            }
            game.Frame(2);
        }
        Assert.Empty(cramped);
    }

    private static bool IsCramped(Label label) => label.IsRunning && label.Text.Length > 0
        && (label.Layout.Size.X > label.Rect.Width + Tolerance || label.Layout.Size.Y > label.Rect.Height + Tolerance);
}
