using Engine;
using Mahjong;
using Phone;

namespace PlayTests;

public class SettingsTests
{
    private static SettingsModal Settings => PlayedGame.Find<SettingsModal>();

    [Fact]
    public void Sound_and_vibration_act_at_once_and_survive_a_restart()
    {
        using var game = PlayedGame.AtLevel(20);
        OpenFromPause(game);
        game.Tap(Row("Sound"));
        game.Tap(Row("Vibration"));
        game.Tap(Row("Vibration"));
        game.Tap(Row("Vibration"));
        AssertQuiet();
        game.Press(Key.Escape);
        game.RunUntil(() => Settings.Visibility == VisibilityState.Hidden);
        Assert.True(PlayedGame.Find<PausePanel>().isPanelOpen);

        game.KillAndRestart();
        game.WaitForLevel();
        AssertQuiet();
        OpenFromPause(game);
        Assert.Equal([false, false], Game.Current.Scenes.FindAll<SettingsBooleanEntryGO>().Select(row => row.toggle.IsOn));
        game.Tap(Row("Sound"));
        Assert.NotEqual(0, Game.Current.Sound.Volume);

        static void AssertQuiet()
        {
            Assert.Equal(0, Game.Current.Sound.Volume);
            var before = Device.Current.Calls.Named("vibrate").Count;
            HapticsManager.Instance!.TileSelected();
            Assert.Equal(before, Device.Current.Calls.Named("vibrate").Count);
        }
    }

    private static SettingsEntryGO Row(string name) =>
        Game.Current.Scenes.FindAll<SettingsEntryGO>().First(row => row.Entry.Name == name);

    private static void OpenFromPause(PlayedGame game)
    {
        game.Events.OnPauseGame(game.Events);
        var pause = PlayedGame.Find<PausePanel>();
        game.RunUntil(() => pause.isPanelOpen);
        game.Run(0.2);
        game.Tap(pause.settingsButton);
        game.RunUntil(() => Settings.Visibility == VisibilityState.Shown);
    }
}
