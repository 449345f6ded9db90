/*
 * Drives the settings window by tapping rows, which are found by the names of their entries. The
 * window is opened from the pause menu, built from sample entries over a running level, or
 * replaced by the legal page in a scene of its own; each of these helpers returns once there is
 * something to tap. The tests then compare what the switches show with what lies behind them:
 * sound volume, calls to the phone, stored preferences, advertisement bans and dialogs.
 */
using Engine;
using Mahjong;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace PlayTests;

public class SettingsTests
{
    /// <summary>
    /// Looked up at each use, so it finds the new window after a restart.
    /// </summary>
    private static SettingsModal Settings => PlayedGame.Find<SettingsModal>();

    [Fact]
    public void Sound_and_vibration_act_at_once_and_survive_a_restart()
    {
        using var game = PlayedGame.AtLevel(20);
        OpenFromPause(game);
        game.Tap(Row("Sound"));
        // An odd number of taps: off, on again, and off at the end.
        game.Tap(Row("Vibration"));
        game.Tap(Row("Vibration"));
        game.Tap(Row("Vibration"));
        AssertQuiet();
        game.Press(Key.Escape);
        game.RunUntil(() => Settings.Visibility == VisibilityState.Hidden);
        Assert.True(PlayedGame.Find<PausePanel>().isPanelOpen);

        game.KillAndRestart();
        game.WaitForLevel();
        // Checked before the window is opened, so the stored choices must have taken effect
        // through the start itself.
        AssertQuiet();
        OpenFromPause(game);
        Assert.Equal((false, false), (IsOn("Sound"), IsOn("Vibration")));
        game.Tap(Row("Sound"));
        Assert.NotEqual(0, Game.Current.Sound.Volume);

        static bool IsOn(string name) => ((SettingsBooleanEntryGO)Row(name)).toggle.IsOn;

        static void AssertQuiet()
        {
            Assert.Equal(0, Game.Current.Sound.Volume);
            // Earlier taps may have made the phone vibrate, so only the difference counts: a
            // selected tile must add no call.
            var before = Device.Current.Calls.Named("vibrate").Count;
            HapticsManager.Instance!.TileSelected();
            Assert.Equal(before, Device.Current.Calls.Named("vibrate").Count);
        }
    }

    [Fact]
    public void The_version_leads_testers_to_the_debug_menu()
    {
        using var game = PlayedGame.AtLevel(20);
        OpenFromPause(game);
        game.Tap(Row("Version"));
        Assert.True(DebugMenuSystem.Instance.IsOpened);
    }

    /// <summary>
    /// Four things lie on each other: the question, the dummy panel, the legal panel and the
    /// window. Each press must take away just the topmost, and the question counts as answered with
    /// no.
    /// </summary>
    [Fact]
    public void Escape_closes_what_lies_on_top_and_the_bar_follows()
    {
        using var game = OpenSample(out var settings);
        SettingsSubPanel? lower = null;
        SettingsSubPanel? upper = null;
        // AddSubPanel fills the variable passed by reference, which lets the later checks compare
        // the very panels and their order.
        settings.AddSubPanel(LegalTemplate.Build, ref lower);
        game.Run(0.5);
        settings.AddSubPanel(
            parent => SettingsTemplates.BuildSubPanel<DummySettingsSubPanel>(parent, "Dummy", (_, _) => { }), ref upper);
        game.Run(0.5);
        Assert.Equal(("Dummy", true, false), ReadBar());
        var answers = new List<bool>();
        settings.Question(new QuestionFields("Title", "Body", "Yes", "No"), answers.Add);
        game.Run(0.5);

        Press();
        Assert.Equal([false], answers);
        Assert.Equal([lower, upper], settings.ActiveSubPanels);
        Press();
        Assert.Equal([lower], settings.ActiveSubPanels);
        Assert.Equal(VisibilityState.Hidden, upper.Visibility);
        Press();
        Assert.Empty(settings.ActiveSubPanels);
        Assert.Equal(("Settings", false, true), ReadBar());
        // The window itself keeps banners away, so closing its panels is not enough; only the last
        // press lets them come back.
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        Assert.Equal(VisibilityState.Shown, settings.Visibility);
        Press();
        Assert.Equal(VisibilityState.Hidden, settings.Visibility);
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));

        void Press()
        {
            game.Press(Key.Escape);
            game.Run(0.5);
        }

        (string Title, bool HasBack, bool HasClose) ReadBar() => (
            settings.topBar.txtTitle.Object.Get<Label>()!.Text, settings.topBar.btnBack.Object.IsActive,
            settings.topBar.btnSecondary.Object.IsActive);
    }

    [Fact]
    public void A_question_has_one_answer_and_a_locked_switch_none()
    {
        using var game = OpenSample(out var settings);
        var music = (SettingsBooleanEntryGO)Row("Music");
        var heard = new List<SettingsEntryAbstract>();
        SettingsModal.OnSettingInvoked += heard.Add;
        game.Tap(music);
        game.Run(0.5);
        var prompt = PlayedGame.Find<HvConfirmationPrompt>();
        Assert.Equal(["btn No", "btn Yes"], prompt.buttons.Select(button => button.Object.Name));
        // The list order must also be the order on the display: No on the left, Yes on the right.
        // The taps below rely on index 1 being Yes.
        Assert.True(TestGame.PointOf(prompt.buttons[0]).X < TestGame.PointOf(prompt.buttons[1]).X);
        // Three quick taps on Yes must be heard as one change, or the switch could flip back.
        game.Tap(prompt.buttons[1], times: 3);
        game.Run(0.5);
        Assert.True(music.toggle.IsOn);
        Assert.Equal([music.Entry], heard);

        game.Tap(Row("Locked"));
        Assert.False(((SettingsBooleanEntryGO)Row("Locked")).toggle.IsOn);
        Assert.Equal(VisibilityState.Shown, settings.Visibility);
    }

    [Fact]
    public void Rows_show_what_is_kept_and_one_that_fails_stops_no_other()
    {
        using var game = PlayedGame.AtLevel(20);
        // Stored before the window is built, so that the rows start from these values. The volume
        // is a text where the slider needs a number.
        game.Game.Preferences.SetInt("PP_Settings_Chest", 7);
        game.Game.Preferences.SetText("PP_Settings_Volume", "loud");
        game.Game.Preferences.SetInt("PP_Settings_Language", 2);
        // The broken row comes first, so every other row would be missing if its exception ended
        // the building.
        var entries = SampleSettings.Create().Prepend(
            new SettingsActionEntry("Broken") { customViewPrefab = _ => throw new InvalidOperationException("No row") });
        var settings = Open(game, [.. entries]);
        Assert.NotEmpty(game.Errors);

        var slider = settings.Object.GetAll<SettingsIntegerSliderGO>().Single();
        var language = settings.Object.GetAll<SettingsStringListEntryGO>().Single();
        // The unusable volume gives way to 30 at position 2, while the stored language index 2
        // shows as Italiano.
        Assert.Equal(("30", 2), (slider.txtValue.Text, slider.slider.Value));
        Assert.Equal("Italiano", language.dropDown.Caption.Text);
        game.Tap(language.dropDown);
        game.Tap(language.Object.GetAll<Button>().First(choice => choice.Object.Name == "English"));
        game.Tap(Row("Chest"));
        slider.slider.Value = 4;
        // English is index 0, the tap turns the chest's 7 into 1, and slider position 4 is kept as
        // 50, two steps of ten above 30. A value that was not stored would read -1.
        Assert.Equal([0, 1, 50], new[] { "Language", "Chest", "Volume" }.Select(
            name => game.Game.Preferences.GetInt("PP_Settings_" + name, missing: -1)));
    }

    [Fact]
    public void Whoever_is_not_in_Europe_takes_consent_back_with_a_switch()
    {
        using var game = OpenLegal("US");
        var legal = PlayedGame.Find<LegalSettingsSubPanel>();
        Assert.False(legal.consentFormShowButton.IsRunning);
        Assert.True(legal.toggle.IsOn);
        game.Tap(legal.hiddenButton);
        game.RunUntil(() => Device.Current.Screen.Top is PhoneDialog);
        // Asking must not change the switch yet; it goes off only with the dialog's negative
        // answer. Switching it on again is awaited without answering any dialog.
        Assert.True(legal.toggle.IsOn);
        ((PhoneDialog)Device.Current.Screen.Top!).ChooseNegative();
        game.RunUntil(() => !legal.toggle.IsOn);
        game.Tap(legal.hiddenButton);
        game.RunUntil(() => legal.toggle.IsOn);
    }

    [Fact]
    public void European_players_answer_in_the_form()
    {
        using var game = OpenLegal("DE");
        var legal = PlayedGame.Find<LegalSettingsSubPanel>();
        // Here the form's button takes the place of the switch, the reverse of what a player in
        // the US finds.
        Assert.False(legal.hiddenButton.IsRunning);
        game.Tap(legal.consentFormShowButton);
        game.RunUntil(() => Device.Current.Screen.Top is ConsentForm);
    }

    private static TestGame OpenLegal(string country)
    {
        // The country's hook stands ahead of the returning player's hooks, and both are handed
        // over before the scene is built.
        StartHook[] hooks =
        [
            new(StartPhase.CodeLoaded, () => Device.Current.Settings.Country = country), .. ReturningPlayer.Hooks,
        ];
        var game = new TestGame(() => SceneList.Create("legal").Build(), hooks);
        game.RunUntil(() => PlayedGame.Find<LegalSettingsSubPanel>() is { Visibility: VisibilityState.Shown });
        return game;
    }

    private static PlayedGame OpenSample(out SettingsModal settings)
    {
        var game = PlayedGame.AtLevel(20);
        settings = Open(game, SampleSettings.Create());
        return game;
    }

    private static SettingsModal Open(PlayedGame game, IReadOnlyList<SettingsEntryAbstract> entries)
    {
        // Builds a window from the given entries in the running game, without going through the
        // pause menu. The half second lets it finish appearing before anything is tapped.
        var settings = game.Game.Scenes.Build(() => SettingsTemplates.Build(game.Events, entries));
        settings.Show();
        game.Run(0.5);
        return settings;
    }

    /// <summary>
    /// Takes the first row with that exact name in all scenes and throws if there is none, so the
    /// name has to fit the entries of the window in use.
    /// </summary>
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
